using Morvane.Engine.Content;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Tests.Game.Slots;

public sealed class DamagedMachineTests : IDisposable {
  private const string Machine = "Sizzling";

  private readonly string _content = ContentFolder.Root;
  private readonly DirectoryInfo _damaged = Directory.CreateTempSubdirectory("morvane-test-");

  [Fact]
  public void A_machine_without_all_its_data_is_refused_and_opens_once_it_is_whole() {
    string[] files = [.. Directory.GetFiles(ContentFolder.Path($"machines/{Machine}"))];
    string folder = Directory.CreateDirectory(Path.Combine(_damaged.FullName, "machines", Machine)).FullName;
    foreach (string file in files) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
    ContentFolder.Root = _damaged.FullName;
    var prototypes = new WinPrototypes();

    string[] needed = [.. files.Select(file => Path.GetFileName(file)!).Where(name => !name.EndsWith("ToLoad") && name != "machine.json")];
    Assert.Equal(7, needed.Length);
    foreach (string name in needed) {
      string file = Path.Combine(folder, name);
      byte[] whole = File.ReadAllBytes(file);
      File.Delete(file);
      Refused(name);
      File.WriteAllBytes(file, whole[..^1]);
      Refused(name);
      whole[^6] ^= 1;
      File.WriteAllBytes(file, whole);
      Refused(name);
      whole[^6] ^= 1;
      File.WriteAllBytes(file, whole);
    }
    prototypes.InitWinData(Machine);
    Assert.NotNull(prototypes.GetPrototype(1, Machine));

    void Refused(string name) {
      var error = Assert.Throws<InvalidDataException>(() => prototypes.InitWinData(Machine));
      Assert.Contains($"{Machine}/{name}", error.Message);
      Assert.Empty(prototypes.SlotsData);
    }
  }

  public void Dispose() {
    ContentFolder.Root = _content;
    _damaged.Delete(recursive: true);
  }
}
