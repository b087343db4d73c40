using System.Net;
using Morvane.Engine;
using Morvane.Engine.Graphics;
using Morvane.Game.Foundation.Screens.Images;
using Morvane.Game.Outside.Time;
using static Morvane.Tests.Game.Fixtures.Frames;

namespace Morvane.Tests.Game.Foundation;

public sealed class LoadExternalTextureTests : IDisposable {
  /// <summary>Two pixels wide, one high.</summary>
  internal static readonly byte[] Png =
    Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAIAAAB7QOjdAAAADUlEQVR4nGP4f8EAiAAPngP/w0z2IAAAAABJRU5ErkJggg==");

  private readonly DataFolder _data = new();
  private readonly HttpListener _server = new();
  private readonly string _address = $"http://127.0.0.1:{FreePort()}/";
  private readonly List<string> _asked = [], _reports = [];
  private readonly LoadExternalTexture _loader;
  private readonly Image _image;
  private bool _isUp;

  public LoadExternalTextureTests() {
    Faults.Sink = (_, where) => _reports.Add(where);
    _server.Prefixes.Add(_address);
    _server.Start();
    _ = Serve();
    World.Start(DateTime.UnixEpoch);
    new SceneObject("Internet").Add<InternetChecker>().Source = new PcClock();
    var thing = new SceneObject("Picture") { Size = new(100, 80) };
    _image = thing.Add<Image>();
    _loader = thing.Add<LoadExternalTexture>();
    _loader.SpriteDefault = new Picture("gift", new(40, 40));
  }

  public void Dispose() {
    _server.Close();
    World.Stop();
    Faults.Sink = null;
    _data.Dispose();
  }

  internal static int FreePort() {
    using var socket = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
    socket.Start();
    return ((IPEndPoint)socket.LocalEndpoint).Port;
  }

  private async Task Serve() {
    while (_server.IsListening) {
      HttpListenerContext request;
      try { request = await _server.GetContextAsync().ConfigureAwait(false); }
      catch (Exception error) when (error is HttpListenerException or ObjectDisposedException) { return; }
      string path = request.Request.Url!.AbsolutePath;
      lock (_asked) _asked.Add(path);
      byte[] answer = path == "/text" ? "no picture"u8.ToArray() : Png;
      request.Response.StatusCode = _isUp ? 200 : 503;
      if (_isUp) request.Response.OutputStream.Write(answer);
      request.Response.Close();
    }
  }

  [Fact]
  public void A_picture_that_fails_comes_later_and_is_fetched_once() {
    int loaded = 0;
    _loader.SetTextureAsych(_address + "offer", () => loaded++);
    Wait(4);
    Assert.Equal(("gift", new Vector2(80, 80), 0), (_image.Picture!.Name, _loader.Object.Size, loaded));
    _isUp = true;
    Wait(2);
    Assert.Equal((new Vector2(100, 50), 1), (_loader.Object.Size, loaded));
    Assert.Equal(["/offer", "/offer"], _asked);
    Assert.Single(_reports);

    _loader.SetTextureAsych("", () => loaded++);
    Assert.Equal("gift", _image.Picture!.Name);
    _loader.SetTextureAsych(_address + "offer", () => loaded++);
    Wait(1);
    Assert.Equal((new Vector2(100, 50), 2, 2), (_loader.Object.Size, loaded, _asked.Count));
  }

  [Fact]
  public void The_default_stays_where_there_is_no_picture() {
    _isUp = true;
    _loader.SetTextureAsych(_address + "text");
    Wait(1);
    Assert.Equal("gift", _image.Picture!.Name);
    Assert.Single(_reports);

    _loader.Object.Active = false;
    _loader.SetTextureAsych(_address + "hidden");
    Wait(1);
    Assert.Equal(["/text"], _asked);
    _loader.Object.Active = true;
    Wait(1);
    Assert.NotEqual("gift", _image.Picture!.Name);

    // What was no picture isn't kept, and what nobody waits for any more isn't shown.
    _loader.SetTextureAsych(_address + "text");
    Wait(1);
    Assert.Equal(["/text", "/hidden", "/text"], _asked);
    _loader.SetTextureAsych(_address + "given-up");
    _loader.Object.Active = false;
    Wait(1);
    Assert.Equal(("gift", 2), (_image.Picture!.Name, _reports.Count));
  }
}
