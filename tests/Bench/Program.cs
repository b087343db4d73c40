using Morvane.Bench;

// One line a figure: name, value, unit. Figures of frames need a screen, a virtual one will do.
if (args is ["u"]) { Updates.Print(); return 0; }
if (args is ["memory"]) return Memory.Print() ? 0 : 1;
if (args is ["city"]) { FullCity.Print(); return 0; }
if (args is ["machines", .. var only]) { AllMachines.Print(only.FirstOrDefault("")); return 0; }
if (args is ["tournament"]) { CatchUp.Print(); return 0; }
if (args is [var play]) {
  Screening.PrintSlowest(play);
  return 0;
}
Tables.Print(); // first, in a fresh process
RandomDraws.Print();
Simulations.Print();
Updates.Print();
Saves.Print();
CatchUp.Print();
if (Frames.HaveScreen) {
  Starts.Print();
  Frames.Print();
  FullCity.Print();
  Screening.Print(Path.Combine(AppContext.BaseDirectory, "first-spins.play"));
  Screening.Print(Path.Combine(AppContext.BaseDirectory, "wins.play"));
} else {
  Console.Error.WriteLine("No screen: the figures of frames and of the start are left out.");
}
return 0;
