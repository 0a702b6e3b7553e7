/*
 * Times 5,000 sprites that share one texture and all move in each frame. Open creates the sprites
 * and a Mover that sets their positions, while Direct draws the same texture through Raylib. Both
 * take their positions from Place, so they cover the same paths.
 */
using Engine;
using Engine.Desktop;
using Raylib_cs;

namespace Bench;

public sealed class MovingSprites : Benchmark
{
    private const int Count = 5000, Size = 16;

    private Texture _texture = null!;

    public override string What => "5,000 moving sprites";

    public override void Open(Host host)
    {
        var pixels = new Color32[Size * Size];
        Array.Fill(pixels, new Color32(255, 200, 60));
        _texture = new Texture("Square", new Vector2Int(Size, Size), pixels);
        var sprite = new Sprite("Square", _texture, new RectInt(0, 0, Size, Size));

        var size = host.Screen.Size;
        // Half the screen's height makes one unit one pixel, and the camera's place below puts the
        // origin in a corner of the picture.
        var camera = new SceneObject("Camera").Add<Engine.Camera>(c => c.HalfHeight = size.Y / 2f);
        camera.Transform.Position = new Vector3(size.X / 2f, size.Y / 2f, -100);
        var mover = new SceneObject("Mover").Add<Mover>();
        for (int i = 0; i < Count; i++) mover.Moved.Add(new SceneObject("Sprite").Add<SpriteRenderer>(r => r.Sprite = sprite).Transform);
    }

    public override Action Direct(Window window)
    {
        // Wraps the texture that Open made instead of loading a second one. Open must have run,
        // and DeviceId is read just once, when Direct is called.
        var texture = new Texture2D { Id = (uint)_texture.DeviceId, Width = Size, Height = Size, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        var source = new Rectangle(0, 0, Size, Size);
        int frame = 0;
        return () =>
        {
            frame++;
            for (int i = 0; i < Count; i++)
            {
                var at = Place(i, frame / 60f);
                Raylib.DrawTexturePro(texture, source, new Rectangle(at.X, at.Y, Size, Size), new System.Numerics.Vector2(Size / 2f), 0, Raylib_cs.Color.White);
            }
        };
    }

    /// <summary>
    /// The index shifts the phase, which spreads the sprites out. x stays within 34 to 734 and y
    /// within 40 to 1320.
    /// </summary>
    private static Vector3 Place(int index, float time) =>
        new(384 + MathF.Sin(index * 0.37f + time) * 350, 680 + MathF.Sin(index * 0.11f + time * 0.7f) * 640, 0);

    private sealed class Mover : Component
    {
        public readonly List<Engine.Transform> Moved = [];

        protected override void Update()
        {
            for (int i = 0; i < Moved.Count; i++) Moved[i].LocalPosition = Place(i, (float)Clock.Time);
        }
    }
}
