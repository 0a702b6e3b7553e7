// Draws the ground of the town's island, content/figures/city/island.json, from right above:
//     xvfb-run -a dotnet run tools/draw-island.cs
// The game lays it down as its eye sees it; trees, buildings and people are drawn over it while it runs.
#:project ../src/Engine.Desktop/Engine.Desktop.csproj
#:property PublishAot=false

using System.Runtime.CompilerServices;
using Engine;
using Engine.Desktop;
using Engine.Figures;
using SkiaSharp;

const int Passes = 4;                      // on each side of a pixel, for smooth edges
const float PixelsPerUnit = 1.25f;
const float Land = 2208, Rim = 1096;       // units: a side of the picture, from its middle to the island's edge
string root = Path.GetDirectoryName(Path.GetDirectoryName(Here()))!;
AppContext.SetData("APP_CONTEXT_BASE_DIRECTORY", root);      // where content is looked for

using var window = new Window("Island", new Vector2Int(768, 1365), smoothsEdges: true);
using var host = new Host();
window.Serve(host);
var island = Assets.LoadNow<Room>("figures/city/island");
if (island.Result is null) throw new InvalidOperationException($"The island can't be read: {island.Error}");

const int Side = (int)(Land * PixelsPerUnit);
var area = new RectInt(0, 0, Side, Side);
var target = new TargetTexture("Island", area.Size);
var (sum, pixels) = (new int[Side * Side * 3], new Color32[Side * Side]);
const int all = Passes * Passes;
for (int pass = 0; pass < all; pass++)
{
    Draw(new Vector2(pass % Passes + 0.5f, pass / Passes + 0.5f) / Passes / PixelsPerUnit);
    window.Graphics.Read(target.DeviceId, area, pixels);
    for (int i = 0; i < pixels.Length; i++)
    {
        sum[i * 3] += pixels[i].R;
        sum[i * 3 + 1] += pixels[i].G;
        sum[i * 3 + 2] += pixels[i].B;
    }
}
using var picture = new SKBitmap(Side, Side, SKColorType.Rgba8888, SKAlphaType.Unpremul);
picture.Pixels = [.. Enumerable.Range(0, pixels.Length)
    .Select(i => new SKColor((byte)(sum[i * 3] / all), (byte)(sum[i * 3 + 1] / all), (byte)(sum[i * 3 + 2] / all), Inside(i)))];
using var file = File.Create(Path.Combine(root, "content/Menu/Town/island.webp"));
picture.Encode(file, SKEncodedImageFormat.Webp, 88);

// Around the island there is nothing.
byte Inside(int pixel)
{
    float away = new Vector2(pixel % Side + 0.5f - Side / 2f, pixel / Side + 0.5f - Side / 2f).Length - Rim * PixelsPerUnit;
    return (byte)(255 * Maths.Clamp01(0.5f - away));
}

void Draw(Vector2 shift)
{
    const float half = Land / 2;
    window.Graphics.Begin(new View
    {
        Target = target.DeviceId,
        Area = area,
        ToEye = Matrix.LookAt(Vector3.Up * 4000, Vector3.Zero, new Vector3(0, 0, -1)) * FigureSetting.PlainToWorld,
        Projection = Matrix.Ortho(shift.X - half, shift.X + half, shift.Y - half, shift.Y + half, 10, 8000),
        Clear = Color.Clear,
        ClearDepth = true,
    });
    host.TryPart<IFigureGraphics>(out var figures);
    figures!.DrawRoom(island.Result!, FigureSetting.PlainToWorld);
}

static string Here([CallerFilePath] string path = "") => path;
