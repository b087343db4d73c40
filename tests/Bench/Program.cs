/*
 * Chooses from the arguments what to measure, and turns the outcome into an exit code. The program
 * plays two roles: a parent starts it again with `--visit`, and that child runs a single part in
 * Visit and leaves its findings in the file they share. When the visits are over, the parent
 * prints the table from that file. `inside` needs neither file nor child and runs in this process.
 */
using Morvane.Bench;

const string Usage = """
  Bench                  start, machines, popups, city and memory, and a table of the targets
  Bench start            the published game's first picture, beside an empty window
  Bench machines [ID]    each as the first of a run: opening, its greeting, a win, its paytable, its features, rest; ID may be a part of one
  Bench popups [NAME]    the lobby and every popup; NAME may be a part of one
  Bench city             the full city, with a house dragged about
  Bench waits            back to the lobby, LEVEL UP and the shop, until they are whole; also with two cores, and textures at 3840 × 2160
  Bench memory           all machines and popups, three times; the only part that can fail by a figure
  Bench inside           tables, draws, updates, saves and tournaments without a window, and the bare cost of quads
  Bench FILE.play        a play of your own, with the steps of Screening
  """;

// Stands before Findings is made: a visit must write into the file that its parent named in the
// environment, and a new Findings would put its own name there.
if (args is [Findings.OwnProcess, .. var what]) {
  Visit(what);
  return 0;
}
if (args is ["inside"]) {
  PrintInside();
  return 0;
}

if (!Frames.HaveScreen) {
  Console.Error.WriteLine("All but `inside` needs a screen; a virtual one will do: xvfb-run -a -s \"-screen 0 1920x1080x24\"");
  return 3;
}

// Without a second argument this is empty, and as every name contains the empty string, all
// machines or popups are taken.
string only = args.ElementAtOrDefault(1) ?? "";
using var findings = new Findings();
Dictionary<string, Action> parts = new() {
  ["start"] = Starts.Print,
  ["machines"] = () => AllMachines.Ids().Where(id => id.Contains(only)).ToList().ForEach(id => findings.Gather("machine", id)),
  ["popups"] = () => findings.Gather("popups", only),
  ["city"] = () => FullCity.Gather(findings),
  ["waits"] = () => Waits.Gather(findings),
  ["memory"] = () => findings.Gather("memory"),
};
if (args is []) foreach (var part in parts.Values) part();
else if (parts.TryGetValue(args[0], out var part)) part();
else if (File.Exists(args[0])) findings.Gather("play", args[0]);
else {
  Console.Error.WriteLine(Usage);
  return 2;
}
// 1 tells that a binding target was missed or a visit broke off; 2 and 3 above tell that nothing
// was measured.
return findings.PrintTable() ? 0 : 1;

// The words must match those passed to Findings.Gather or Findings.Visit. An exception in a part
// ends the process with a code other than 0, by which Gather knows that the visit broke off.
static void Visit(string[] what) {
  switch (what) {
    case ["machine", var id]: AllMachines.Print(id); break;
    case ["popups", var only]: AllPopups.Print(only); break;
    case ["city", var profile]: FullCity.Print(profile); break;
    case ["waits", var cores]: Waits.Print(cores); break;
    case ["large-screen"]: Waits.PrintLargeScreen(); break;
    case ["memory"]: Memory.Print(); break;
    case ["empty-window"]: Starts.ShowEmptyWindow(); break;
    case ["play", var file]: Screening.Follow(File.ReadAllLines(file)); break;
  }
}

static void PrintInside() {
  Tables.Print(); // first, in a fresh process
  RandomDraws.Print();
  Simulations.Print();
  Updates.Print();
  Saves.Print();
  CatchUp.Print();
  if (Frames.HaveScreen) Frames.Print();
}
