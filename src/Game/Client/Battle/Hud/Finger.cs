namespace Game.Client;

/// The finger that plays: the first one that came down, until it lifts. Others that join it are ignored.
public sealed class Finger
{
    private const int None = -1;

    private int _id = None;

    public bool WasPressed { get; private set; }      // in this frame
    public bool WasReleased { get; private set; }     // in this frame
    public bool IsDown { get; private set; }
    public Vector2 Position { get; private set; }     // pixels of the window

    /// Once a frame.
    public void Follow(PointerInput input)
    {
        WasPressed = WasReleased = IsDown = false;
        var pointers = input.Pointers;
        for (int i = 0; i < pointers.Count; i++)
        {
            var pointer = pointers[i];
            if (_id == None ? pointer.Phase != PointerPhase.Pressed : pointer.Id != _id) continue;
            (WasPressed, WasReleased) = (_id == None, pointer.Phase == PointerPhase.Released);
            (IsDown, Position) = (!WasReleased, pointer.Position);
            _id = WasReleased ? None : pointer.Id;
            return;
        }
        WasReleased = _id != None;      // taken away without a word
        _id = None;
    }
}
