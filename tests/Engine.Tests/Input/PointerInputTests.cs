/*
 * Feeds touches and keys into a host by hand and steps its frames to see what game code is shown.
 * Input given between two steps belongs to the same frame. xUnit makes a new instance for each
 * test, so each has a host of its own, which Dispose ends.
 */
namespace Engine.Tests.Input;

public sealed class PointerInputTests : IDisposable
{
    private readonly Host _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_press_and_a_release_within_one_frame_are_both_seen()
    {
        var seen = new List<PointerPhase>();
        var (input, at) = (_host.Input, new Vector2(10, 20));
        var typed = new List<bool>();
        _host.At(FramePhase.AfterUpdate, () => seen.AddRange(input.Pointers.Select(pointer => pointer.Phase)));
        _host.At(FramePhase.AfterUpdate, () => typed.Add(input.WasPressed(Key.Enter) && input.WasReleased(Key.Enter) && !input.IsDown(Key.Enter)));

        input.Touch(0, at, isDown: true);
        input.Touch(0, at, isDown: false);
        input.Press(Key.Enter);
        input.Release(Key.Enter);
        // Three frames but just two phases: the pointer is not told of again after its release.
        for (int i = 0; i < 3; i++) _host.Step(0.02f);

        Assert.Equal([PointerPhase.Pressed, PointerPhase.Released], seen);
        Assert.Equal([true, false, false], typed);
    }

    [Fact]
    public void Fingers_keep_their_ids_and_tell_how_far_they_went()
    {
        var input = _host.Input;
        input.Touch(1, new Vector2(10, 10), isDown: true);
        input.Touch(2, new Vector2(50, 50), isDown: true);
        _host.Step(0.02f);
        input.Touch(2, new Vector2(55, 50), isDown: true);
        input.Touch(2, new Vector2(60, 52), isDown: true);

        // Both moves since the last step add up: from 50,50 by way of 55,50 to 60,52 makes 10,2.
        Assert.Equal(new Pointer(2, new Vector2(60, 52), new Vector2(10, 2), PointerPhase.Held), input.Pointers[1]);
        Assert.Equal(Vector2.Zero, input.Pointers[0].Movement);
    }
}
