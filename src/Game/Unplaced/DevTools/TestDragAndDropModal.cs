/*
 * Opens the team selector in a dialog of its own, to try drag and drop. `Open` calls `Setup` only
 * after the service has returned the modal, because the selector has to have been made by `Build`.
 */
using Engine.Ui;
using Game.Meta;
using Game.Ui;

namespace Game.DevTools;

/// The team editor by itself.
[Dialog("TestDragAndDrop/TestDragAndDropModal")]
public sealed class TestDragAndDropModal : Modal
{
    private TeamSelectorUi? _teamSelectorUi;

    public static TestDragAndDropModal Open()
    {
        var modal = UIModalService.Open<TestDragAndDropModal>();
        modal.Setup();
        return modal;
    }

    protected override void Build()
    {
        var content = Transform.AddRect("Content").Fill();
        // If the template can't be loaded the field stays null: the dialog shows just its close
        // button, and `Setup` does nothing.
        _teamSelectorUi = Engine.Assets.LoadNow<Template>("Battle/Hud/TeamSelectorUi").Result?.Instantiate<TeamSelectorUi>(content);
        CloseButton = GameKit.Icon(content, "close");
        CloseButton.Rect.Place(Vector2.One, new Vector2(-8, -8), new Vector2(96, 96));
    }

    public void Setup() => _teamSelectorUi?.Setup(null);
}
