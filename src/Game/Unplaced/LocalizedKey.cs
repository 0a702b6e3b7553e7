namespace Game.Floor;

public sealed partial class LocalizedKey
{
    // A key stays as it was made, also when the language changes.
    public void ForceUpdate() { }

    public void Reset() { }
}
