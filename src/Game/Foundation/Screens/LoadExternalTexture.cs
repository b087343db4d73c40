using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using Morvane.Engine;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Engine.UI;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Timing;

namespace Morvane.Game.Foundation.Screens;

/// <summary>Shows a picture from the web in an image. Until it has come, and if it never comes, the default stays.</summary>
public sealed class LoadExternalTexture : Component {
  private const double RetrySeconds = 5;

  private static readonly HttpClient Client = new() { Timeout = TimeSpan.FromSeconds(30) };
  private static Dictionary<string, Picture>? _CachedSprites;

  private Vector2 _room;
  private Action? _onLoaded;
  private double _retryIn;
  private bool _loaded = true, _failed;

  public Picture? SpriteDefault;

  public string URL { get; private set; } = "";

  /// <param name="onLoaded">Called in a later frame, once there is nothing more to wait for.</param>
  public void SetTextureAsych(string url, Action? onLoaded = null) {
    (URL, _onLoaded, _retryIn, _failed) = (url, onLoaded, 0, false);
    if (SpriteDefault is { } sprite) SetSprite(sprite);
    _loaded = url == "";
    if (!_loaded && IsActiveAndEnabled) Load();
  }

  /// <summary>The picture keeps its proportions within the image's own rectangle.</summary>
  public void SetSprite(Picture sprite) {
    if (Get<Image>() is not { } image) return;
    image.Picture = sprite;
    Object.Size = sprite.Size * Math.Min(_room.X / sprite.Size.X, _room.Y / sprite.Size.Y);
  }

  protected override void OnCreate() => _room = Object.Size;

  protected override void OnEnable() {
    if (!_loaded) Load();
  }

  protected override void OnFrame() {
    if (_loaded) {
      var onLoaded = _onLoaded;
      _onLoaded = null;
      onLoaded?.Invoke();
    } else if (_retryIn > 0 && InternetChecker.Instance.IsInternetAvailable && (_retryIn -= Clock.Delta) <= 0) {
      Load();
    }
  }

  private async void Load() {
    string url = URL;
    _CachedSprites ??= [];
    if (!_CachedSprites.TryGetValue(url, out Picture? picture)) {
      try {
        string file = await Background.Run(() => Download(url));
        _CachedSprites[url] = picture = Pictures.Get(file);
      } catch (Exception error) when (error is HttpRequestException or OperationCanceledException or IOException) {
        if (!_failed) Faults.Report(error, "Error downloading image");
        if (url == URL) (_failed, _retryIn) = (true, RetrySeconds);
        return;
      }
    }
    // Another picture may have been asked for meanwhile, and a file may turn out to be none.
    if (url != URL || this == null || picture.Size == Vector2.Zero) return;
    SetSprite(picture);
    _loaded = true;
  }

  private static string Download(string url) {
    using var request = new HttpRequestMessage(HttpMethod.Get, url);
    using var response = Client.Send(request).EnsureSuccessStatusCode();
    string file = Path.Combine(Application.DataFolder, "pictures", Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(url)), 0, 12));
    Directory.CreateDirectory(Path.GetDirectoryName(file)!);
    using var written = File.Create(file);
    response.Content.ReadAsStream().CopyTo(written);
    return file;
  }
}
