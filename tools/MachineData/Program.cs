using System.Text.Json;
using Morvane.Engine.Content;
using Morvane.Tools.MachineData;

// Makes the packaged data of the machines from their descriptions, content/machines/*/machine.json.
// Names as arguments limit it to those machines.
string root = ContentFolder.Path("machines");
foreach (string name in args.Length > 0 ? args : Directory.GetDirectories(root).Select(folder => Path.GetFileName(folder))) {
  string folder = Path.Combine(root, name);
  try {
    new Machine(MachineDefinition.Read(folder)).Write(folder);
  } catch (Exception error) when (error.GetBaseException() is InvalidDataException or JsonException or IOException or AggregateException) {
    Console.Error.WriteLine($"{name}: {error.GetBaseException().Message}");
    return 1;
  }
}
return 0;
