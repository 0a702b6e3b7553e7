using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Gallery;
using Scenes = Gallery.Scenes;

// NAME                            opens a scene
// NAME --shot FILE [--frames N] [--size WxH]   saves a picture of it after N frames
// NAME --film FILE [--frames N] [--area X,Y,W,H] [--pictures N]   N pictures from then on, a tenth of a second apart, of a part of the window
// --visit [NAME...]               has all scenes, or these, tried out, one line each

var options = args.ToList();
string? shot = Take("--shot");
string? film = Take("--film");
int[] area = [.. (Take("--area") ?? "0,0,768,1365").Split(',').Select(int.Parse)];
int pictures = int.Parse(Take("--pictures") ?? "12");
int frames = int.Parse(Take("--frames") ?? "60");
int[] size = [.. (Take("--size") ?? "768x1365").Split('x').Select(int.Parse)];
bool visit = options.Remove("--visit");

if (options.Find(name => !Scenes.All.ContainsKey(name)) is { } unknown || options.Count == 0 && !visit)
{
    Console.WriteLine($"The scenes are: {string.Join(", ", Scenes.All.Keys)}");
    return options.Count == 0 ? 0 : 1;
}

try
{
    using var window = new Window("Gallery", visit || shot is not null || film is not null ? new Vector2Int(size[0], size[1]) : null,
        smoothsEdges: shot is not null ? true : null);
    Host.AwaitsFiles = visit;
    if (visit) return (options.Count > 0 ? options : Scenes.All.Keys).Count(name => !Try(window, name)) == 0 ? 0 : 1;

    using var host = Open(window, options[0], out _);
    if (film is not null)
    {
        var strip = new FilmStrip(new RectInt(area[0], area[1], area[2], area[3]), columns: Math.Max(1, 1600 / area[2]));
        for (int i = 1; i < frames; i++) window.Frame(host, 1 / 60f, readInput: false);
        void TakePicture() => strip.Take(window.Graphics);
        for (int i = 0; i < pictures; i++)
        {
            for (int frame = 0; frame < 5; frame++) window.Frame(host, 1 / 60f, readInput: false);
            host.At(FramePhase.End, TakePicture);
            window.Frame(host, 1 / 60f, readInput: false);
            host.NoLongerAt(FramePhase.End, TakePicture);
        }
        strip.Save(film);
    }
    else if (shot is null) window.Run(host);
    else
    {
        for (int i = 1; i < frames; i++) window.Frame(host, 1 / 60f, readInput: false);
        host.At(FramePhase.End, () => window.SavePicture(shot));
        window.Frame(host, 1 / 60f, readInput: false);
    }
    return 0;
}
catch (WindowException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}

string? Take(string option)
{
    int at = options.IndexOf(option);
    if (at < 0 || at + 1 >= options.Count) return null;
    var value = options[at + 1];
    options.RemoveRange(at, 2);
    return value;
}

static Host Open(Window window, string name, out IGalleryScene scene)
{
    var host = new Host();
    window.Serve(host);
    scene = Scenes.Make(name);
    scene.Open(host);
    return host;
}

// The scene must also keep quiet: an exception that the layer survived is a fault here.
static bool Try(Window window, string name)
{
    var watch = Stopwatch.StartNew();
    string? fault = null;
    void Listen(string text, string stack, ConsoleKind kind) { if (kind is ConsoleKind.Error or ConsoleKind.Exception) fault ??= text; }

    EngineConsole.Written += Listen;
    try
    {
        using var host = Open(window, name, out var scene);
        scene.Visit(new Visitor(window, host));
        if (window.Graphics.Error is { } error) fault ??= error;
    }
    catch (Exception error)
    {
        fault ??= error is GalleryFault ? error.Message : error.ToString().ReplaceLineEndings(" ");
    }
    EngineConsole.Written -= Listen;
    Console.WriteLine($"{(fault is null ? "ok" : "FAILED")} {name} ({watch.Elapsed.TotalSeconds:F1} s){(fault is null ? "" : ": " + fault)}");
    return fault is null;
}
