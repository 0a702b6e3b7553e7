/*
 * Checks that an EventTrigger takes the pointer events it has handlers for and lets the others
 * rise to the objects above it. Front is a child of Back and both fill the sheet, so touches land
 * on Front. Touch sets the input and steps the host, which delivers the events.
 */
using Engine;
using Engine.Ui;

namespace Core.Tests.Scenes;

public sealed class EventTriggerTests : IDisposable
{
    private readonly Host _host = new();
    public void Dispose() => _host.Dispose();

    [Fact]
    public void Only_what_was_asked_for_is_kept_from_the_objects_above()
    {
        _host.Screen.Size = new Vector2Int(768, 1365);
        var heard = new List<string>();
        var back = Add(Canvas.Create("Sheet").Transform, "Back");
        var front = Add(back.Transform, "Front");
        back.AddTrigger(EventTriggerType.PointerDown, () => heard.Add("back pressed"));
        back.AddTrigger(EventTriggerType.PointerClick, () => heard.Add("back clicked"));
        back.AddTrigger(EventTriggerType.EndDrag, () => heard.Add("back dragged"));
        front.AddTrigger(EventTriggerType.PointerClick, pointer => heard.Add($"clicked at {pointer.Position.X}"));
        front.AddTrigger(EventTriggerType.PointerClick, () => heard.Add("clicked"));
        Assert.Equal(2, front.Triggers.Count);
        _host.Step(0.1f);

        Touch(100, true);
        Touch(100, false);
        // Front has no handler for pressing, so Back hears it. The click stops at Front, whose two
        // handlers run in the order they were added.
        Assert.Equal(["back pressed", "clicked at 100", "clicked"], heard);

        heard.Clear();
        Touch(100, true);
        Touch(150, true);
        Touch(150, false);
        // Moving from 100 to 150 makes a drag, which Front does not handle. Other events may be
        // heard as well, hence Contains.
        Assert.Contains("back dragged", heard);

        void Touch(float x, bool isDown)
        {
            _host.Input.Touch(0, new Vector2(x, 100), isDown);
            _host.Step(0.1f);
        }
    }

    private static EventTrigger Add(Transform parent, string name)
    {
        var made = new SceneObject(name, parent, isRect: true);
        ((UiRect)made.Transform).Fill();
        made.Add<HitArea>();
        return made.Add<EventTrigger>();
    }
}
