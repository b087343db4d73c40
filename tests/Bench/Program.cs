using Morvane.Bench;

// One line a figure: name, value, unit. Figures of frames need a screen, a virtual one will do.
Tables.Print(); // first, in a fresh process
RandomDraws.Print();
Simulations.Print();
Updates.Print();
Saves.Print();
if (Frames.HaveScreen) {
  Starts.Print();
  Frames.Print();
} else {
  Console.Error.WriteLine("No screen: the figures of frames and of the start are left out.");
}
