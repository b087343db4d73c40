using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Start.Run;
using Morvane.Tools.ReturnSimulator;

// Measures how the machines treat their players over a long time. Arguments are the ids of machines and settings as
// SlotTestSettings names them:   SlotDefSizzling SlotDefBooks MoreIterations=true StartLevel=30 ScriptedWins=false
var given = new JsonObject();
foreach (string[] setting in args.Where(arg => arg.Contains('=')).Select(arg => arg.Split('=', 2))) given[setting[0]] = JsonNode.Parse(setting[1]);
var settings = given.Deserialize<SlotTestSettings>(new JsonSerializerOptions {
  UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, Converters = { new JsonStringEnumConverter() },
})!;

_ = new WinPrototypes();
string folder = Directory.CreateDirectory(Path.Combine(new RunOptions().DataFolder, "simulations")).FullName;
foreach (string id in args.Where(arg => !arg.Contains('='))) {
  if (SlotsFactory.GetDefinition(id) is not { } machine) {
    Console.Error.WriteLine($"there is no machine '{id}'");
    continue;
  }
  var simulation = new SlotTestSimulation(settings, machine);
  long start = Stopwatch.GetTimestamp();
  try {
    simulation.Run();
  } catch (NotSupportedException error) {
    Console.Error.WriteLine(error.Message);
    Environment.ExitCode = 1;
    continue;
  }
  double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
  string file = simulation.SaveLog(folder, DateTime.Now);
  Console.WriteLine($"{id}: returns {simulation.Return:0.000} over {simulation.Spins:N0} spins, {simulation.Spins / seconds / 1e6:0.0} million a second; {file}");
}
