using Engine.Ui;
using Game.Ui;

namespace Game.DevTools;

/// Shows where the screen's edges are. It stands at once, without sliding in.
[Dialog("Dev/SafeAreaTestModal")]
public sealed class SafeAreaTestModal : Modal
{
    public static SafeAreaTestModal Open() => UIModalService.Open<SafeAreaTestModal>();

    protected override void Build()
    {
        UseDefaultFade = false;
        var content = Transform.AddRect("Content").Fill();
        Kit.Frame(content, "well").Rect.Fill();
        CloseButton = GameKit.Icon(content, "close");
        CloseButton.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(96, 96));
    }
}
