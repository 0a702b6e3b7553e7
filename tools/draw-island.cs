// Draws the town's island, content/figures/city/island.json, from both sides that it is seen from:
//     xvfb-run -a dotnet run tools/draw-island.cs
// A picture a view, without perspective and from halfway above; buildings and people are drawn over it while the game runs.
#:project ../src/Engine.Desktop/Engine.Desktop.csproj
#:property PublishAot=false

using System.Runtime.CompilerServices;
using Engine;
using Engine.Desktop;
using Engine.Figures;
using SkiaSharp;

const int Passes = 4;                      // on each side of a pixel, for smooth edges
const float PixelsPerUnit = 1.25f;
var land = new Vector2Int(2640, 2000);     // units
string root = Path.GetDirectoryName(Path.GetDirectoryName(Here()))!;
AppContext.SetData("APP_CONTEXT_BASE_DIRECTORY", root);      // where content is looked for

using var window = new Window("Island", new Vector2Int(768, 1365), smoothsEdges: true);
using var host = new Host();
window.Serve(host);
var island = Assets.LoadNow<Room>("figures/city/island");
if (island.Result is null) throw new InvalidOperationException($"The island can't be read: {island.Error}");

var size = new Vector2Int((int)(land.X * PixelsPerUnit), (int)(land.Y * PixelsPerUnit));
var target = new TargetTexture("Island", size);
foreach (var (name, yaw) in new[] { ("island", 0f), ("island-turned", -45f) })
{
    var (sum, pixels) = (new int[size.X * size.Y * 3], new Color32[size.X * size.Y]);
    for (int pass = 0; pass < Passes * Passes; pass++)
    {
        var shift = new Vector2(pass % Passes + 0.5f, pass / Passes + 0.5f) / Passes / PixelsPerUnit;
        Draw(yaw, shift);
        window.Graphics.Read(target.DeviceId, new RectInt(0, 0, size.X, size.Y), pixels);
        for (int i = 0; i < pixels.Length; i++)
        {
            sum[i * 3] += pixels[i].R;
            sum[i * 3 + 1] += pixels[i].G;
            sum[i * 3 + 2] += pixels[i].B;
        }
    }
    using var picture = new SKBitmap(size.X, size.Y, SKColorType.Rgba8888, SKAlphaType.Opaque);
    const int all = Passes * Passes;
    picture.Pixels = [.. Enumerable.Range(0, pixels.Length)
        .Select(i => new SKColor((byte)(sum[i * 3] / all), (byte)(sum[i * 3 + 1] / all), (byte)(sum[i * 3 + 2] / all)))];
    using var file = File.Create(Path.Combine(root, $"content/Menu/Town/{name}.webp"));
    picture.Encode(file, SKEncodedImageFormat.Webp, 88);
}

void Draw(float yaw, Vector2 shift)
{
    var (sin, cos) = MathF.SinCos(ScaleModel.LookDown * Maths.Deg2Rad);
    var half = (Vector2)land / 2;
    window.Graphics.Begin(new View
    {
        Target = target.DeviceId,
        Area = new RectInt(0, 0, size.X, size.Y),
        ToEye = Matrix.LookAt(new Vector3(0, sin, cos) * 4000, Vector3.Zero, Vector3.Up) * FigureSetting.PlainToWorld,
        Projection = Matrix.Ortho(shift.X - half.X, shift.X + half.X, shift.Y - half.Y, shift.Y + half.Y, 10, 8000),
        Clear = Color.Clear,
        ClearDepth = true,
    });
    host.TryPart<IFigureGraphics>(out var figures);
    figures!.DrawRoom(island.Result!, FigureSetting.PlainToWorld * Matrix.Rotate(Quaternion.Euler(0, yaw, 0)));
}

static string Here([CallerFilePath] string path = "") => path;
