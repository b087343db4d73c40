namespace Morvane.Game.Foundation.Storage;

/// <summary>Keeps a data folder for one game: a second one would write its own coins over the first one's.</summary>
public static class DataFolderLock {
  /// <summary>Holds until it is disposed of or the program ends, in whichever way.</summary>
  /// <exception cref="StartException">Another game has the folder, or nothing can be written there.</exception>
  public static IDisposable Take(string folder) {
    string path = Path.Combine(folder, "lock");
    try {
      Directory.CreateDirectory(folder);
      return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
    } catch (IOException error) when (IsHeldByAnother(error)) {
      throw new StartException("The game is running already.");
    } catch (Exception error) when (error is IOException or UnauthorizedAccessException) {
      throw new StartException($"The game can't keep its data in {folder} ({error.Message.TrimEnd('.')}): choose another folder with --data.");
    }
  }

  // The numbers of Linux, macOS and Windows.
  private static bool IsHeldByAnother(IOException error) => error.HResult is 11 or 35 or unchecked((int)0x80070020);
}
