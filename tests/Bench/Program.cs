using Morvane.Bench;

// One line a figure: name, value, unit. Figures of frames need a screen, a virtual one will do.
if (args is ["u"]) { Updates.Print(); return; }
if (args is [var play]) {
  Screening.PrintSlowest(play);
  return;
}
Tables.Print(); // first, in a fresh process
RandomDraws.Print();
Simulations.Print();
Updates.Print();
Saves.Print();
if (Frames.HaveScreen) {
  Starts.Print();
  Frames.Print();
  Screening.Print(Path.Combine(AppContext.BaseDirectory, "first-spins.play"));
} else {
  Console.Error.WriteLine("No screen: the figures of frames and of the start are left out.");
}
