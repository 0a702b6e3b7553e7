using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// A small button at the edge of every screen, for those who work on the game.
public sealed class DeveloperButton : Component
{
    public static void Create() =>
        Canvas.Create("Developers", (int)UiSortingOrder.TutorialsAboveModals, Host.Current.Scenes.Lasting).Object.Add<DeveloperButton>();

    protected override void OnCreated()
    {
        var button = GameKit.Button(Transform, "neutral", null, static () => DebugOptionsModal.Open(), 22);
        button.Object.Name = "Tools";
        button.Object.GetInChildren<LocalizedTextLabel>()!.SetNonLocalizedText("Tools");
        button.Rect.Place(new Vector2(0, 0.5f), new Vector2(0, -290), new Vector2(100, 66));
    }
}
