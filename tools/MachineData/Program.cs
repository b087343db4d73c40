using Morvane.Engine.Content;
using Morvane.Tools.MachineData;

// Makes the packaged data of the machines from their descriptions, content/machines/*/machine.json.
// Names as arguments limit it to those machines.
var folders = Directory.GetDirectories(ContentFolder.Path("machines"))
  .Where(folder => File.Exists(Path.Combine(folder, "machine.json")) && (args.Length == 0 || args.Contains(Path.GetFileName(folder))));
foreach (string folder in folders) new Machine(MachineDefinition.Read(folder)).Write(folder);
