using System.Security.Cryptography;
using System.Text;
using Morvane.Engine;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Foundation.Screens.Images;

/// <summary>Shows a picture from the web in an image. Until it has come, and if it never comes, the default stays.</summary>
public sealed class LoadExternalTexture : Component {
  private const double RetrySeconds = 5;

  /// <summary>As the size of every picture counts them.</summary>
  private const float PixelsOfUnit = 2;

  private static readonly HttpClient Client = new() { Timeout = TimeSpan.FromSeconds(30) };
  private static Dictionary<string, Picture>? _CachedSprites;

  private Vector2 _room;
  private Action? _onLoaded;
  private CancellationTokenSource? _download;
  private double _retryIn;
  private bool _loaded = true, _failed;

  public Picture? SpriteDefault;

  /// <summary>When a layout gives it, the picture is fetched as soon as it is to be seen.</summary>
  public string URL = "";

  /// <summary>For an image without a size of its own: how many pixels of the picture make a unit of the canvas.</summary>
  public float pixelToUnits = 1;

  /// <param name="onLoaded">Called in a later frame, once there is nothing more to wait for.</param>
  public void SetTextureAsych(string url, Action? onLoaded = null) {
    _download?.Cancel();
    URL = url;
    _onLoaded = onLoaded;
    _retryIn = 0;
    _failed = false;
    if (SpriteDefault is { } sprite) SetSprite(sprite);
    _loaded = url == "";
    if (!_loaded && IsActiveAndEnabled) Load();
  }

  /// <summary>The picture keeps its proportions within the image's own rectangle.</summary>
  public void SetSprite(Picture sprite) {
    if (Get<Image>() is not { } image) return;
    image.Picture = sprite;
    Object.Size =
      sprite.Size * (_room == Vector2.Zero ? PixelsOfUnit / pixelToUnits : Math.Min(_room.X / sprite.Size.X, _room.Y / sprite.Size.Y));
  }

  protected override void OnCreate() {
    _room = Object.Size;
    if (URL != "") (_loaded, Get<Image>()!.Picture) = (false, SpriteDefault);
  }

  protected override void OnDisable() => _download?.Cancel();

  protected override void OnEnable() {
    if (!_loaded) Load();
  }

  protected override void OnFrame() {
    if (_loaded) Once.Take(ref _onLoaded)?.Invoke();
    else if (_retryIn > 0 && InternetChecker.Instance.IsInternetAvailable && (_retryIn -= Clock.Delta) <= 0) Load();
  }

  private async void Load() {
    string url = URL;
    _retryIn = 0;
    _CachedSprites ??= [];
    if (!_CachedSprites.TryGetValue(url, out Picture? picture)) {
      CancellationToken givenUp = (_download = new()).Token;
      // A lane of its own: a slow site holds up nothing else.
      Task<string?> download = Background.Run(() => Download(url, givenUp), lane: url);
      await ((Task)download).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
      if (givenUp.IsCancellationRequested) return;
      if (download.Exception?.InnerException is { } error) {
        if (!_failed) Faults.Report(error, "Error downloading image");
        (_failed, _retryIn) = (true, RetrySeconds);
        return;
      }
      if (download.Result is not { } file) {
        Faults.Report(new InvalidDataException("Failed to load texture from downloaded image data."), nameof(LoadExternalTexture));
        return;
      }
      _CachedSprites[url] = picture = Pictures.Get(file);
    }
    SetSprite(picture);
    _loaded = true;
  }

  /// <summary>The file that holds the picture; none when what came is no picture.</summary>
  private static string? Download(string url, CancellationToken givenUp) {
    using var request = new HttpRequestMessage(HttpMethod.Get, url);
    using var response = Client.Send(request, givenUp).EnsureSuccessStatusCode();
    string file = Path.Combine(Application.DataFolder, "pictures", Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(url)), 0, 12));
    Directory.CreateDirectory(Path.GetDirectoryName(file)!);
    using (var written = File.Create(file)) response.Content.ReadAsStream(givenUp).CopyTo(written);
    if (Pictures.MistakeIn(file) is null) return file;
    File.Delete(file);
    return null;
  }
}
