/*
 * Shows one of the authored sprites at a time; two round buttons move through them by Step, which
 * wraps at both ends, and the close icon or Escape goes back down the scene stack.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// Pictures one after another.
public sealed class GalleryScene : SceneRoot
{
    [Authored] private Sprite[] _sprites = [];
    private Image _image = null!;
    private int _imageIndex;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        EngineConsole.Info($"{_sprites.Length}");
        var sheet = Canvas.Create("Pictures", scene: Scene).Transform;
        _image = sheet.AddRect("Picture").Fill(40, 200, 40, 200).Object.Add<Image>(image => image.KeepsAspect = true);
        GameKit.Icon(sheet, "close", Leave).Rect.Place(Vector2.One, new Vector2(-20, -130), new Vector2(96, 96));
        GameKit.Round<ScalingButton>(sheet, "back", () => Step(-1)).Rect.Place(Vector2.Zero, new Vector2(30, 30), new Vector2(100, 100));
        GameKit.Round<ScalingButton>(sheet, "next", () => Step(1)).Rect.Place(Vector2.Right, new Vector2(-30, 30), new Vector2(100, 100));
        // A step of 0 shows the first picture.
        Step(0);
    }

    protected override void Update()
    {
        if (Host.Input.WasPressed(Key.Escape)) Leave();
    }

    private void Step(int by)
    {
        // Without sprites the remainder below would divide by zero.
        if (_sprites.Length == 0) return;
        // The length is added because % keeps the sign in C#: of five, back from 0 is (0 - 1 + 5)
        // % 5 = 4.
        _imageIndex = (_imageIndex + by + _sprites.Length) % _sprites.Length;
        _image.Sprite = _sprites[_imageIndex];
    }

    private static void Leave() => Shell.Instance!.PopSceneStackAndLoad();
}
