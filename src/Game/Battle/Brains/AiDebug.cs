namespace Game.Battle;

/// A developer's log of what a character's brains did, newest first.
public sealed partial class AiDebug(SyncedObjectId sid)
{
    private string _log = "";

    public string Text => _log;

    private static string After(bool timeout) => timeout ? " / Timeout!" : "";
}
