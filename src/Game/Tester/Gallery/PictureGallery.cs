/*
 * Lists the SVG files of the art folder in a scrolling strip, with a sign at the start of each
 * folder and a row of folders to jump by. PictureGallery gathers the names once, notes where each
 * folder begins, then sets up the strip and shows the rows. PictureCell loads the picture for one
 * name and fits it into the space its image had at creation.
 */
using Morvane.Game.Foundation.Objects;
using Morvane.Game.Foundation.Screens.Lists;
using Morvane.Game.Tester.Widgets;

namespace Morvane.Game.Tester.Gallery;

/// <summary>Every picture of the game in one row, folder after folder.</summary>
public sealed class PictureGallery : ScrolerObjectSetup<string> {
  public InfinityScrollView Strip;
  public SceneObject FolderTemplate;
  public RowList Folders;

  protected override void OnEnable() {
    // Enabling can happen again; without this check the signs would be copied and added to the
    // strip's skip lists a second time.
    if (_SetupObjects.Length > 0) return;
    string art = ContentFolder.Path("art");
    // A file slots/seven.svg below the art folder becomes "slots/seven". Sorting by folder before
    // name keeps each folder in one unbroken run, which the index of its first picture relies on.
    _SetupObjects = [
      .. Directory.EnumerateFiles(art, "*.svg", SearchOption.AllDirectories)
        .Select(file => Path.ChangeExtension(Path.GetRelativePath(art, file), null).Replace('\\', '/')).OrderBy(FolderOf)
          .ThenBy(name => name),
    ];
    var rows = new List<Row>();
    foreach (var folder in _SetupObjects.Index().GroupBy(picture => FolderOf(picture.Item))) {
      int first = folder.First().Index;
      SceneObject sign = Layouts.Copy(FolderTemplate);
      sign.GetInChildren<Label>(inactive: true)!.Text = folder.Key.Replace('/', '\n');
      Strip.list_skip_Index.Add(first);
      Strip.list_skip_Object.Add(sign);
      rows.Add(new(folder.Key, $"{folder.Count()}", Press: () => Strip.SetCurrentIndex(first)));
    }
    Strip.Setup(_SetupObjects.Length);
    Folders.Show(rows);
  }

  /// <summary>
  /// "slots/devil/seven" gives "slots/devil"; a name without a slash lies directly in the art
  /// folder and gives "art".
  /// </summary>
  private static string FolderOf(string picture) => picture.LastIndexOf('/') is > 0 and int end ? picture[..end] : "art";
}

public sealed class PictureCell : InfinityBaseItemGeneric<string> {
  private Vector2 _room;

  public Image Shown;
  public Label PictureName, PictureSize;

  /// <summary>
  /// Must be read before the first picture is set, because SetUpItem overwrites this size.
  /// </summary>
  protected override void OnCreate() => _room = Shown.Object.Size;

  protected override void SetUpItem(string item) {
    Picture picture = Shown.Picture = LoadResourcesCache.Instance.Load<Picture>(item)!;
    // One factor for both sides keeps the proportions, and 1.5 limits the enlargement. In a room
    // of 300 × 200, a picture of 600 × 200 gets .5 and becomes 300 × 100, while one of 100 × 100
    // gets 1.5, not 2.
    Shown.Object.Size = picture.Size * Math.Min(1.5f, Math.Min(_room.X / picture.Size.X, _room.Y / picture.Size.Y));
    (PictureName.Text, PictureSize.Text) = (Path.GetFileName(item), $"{picture.Size.X:0} × {picture.Size.Y:0}");
  }
}
