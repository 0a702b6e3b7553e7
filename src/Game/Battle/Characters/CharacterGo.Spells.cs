/*
 * Keeps the set of magic instances that follow the character. Attaching and removing one only
 * change the set, while RemoveMagicInstances also tells each spell to stop following and, on the
 * server if asked, kills it.
 */
namespace Game.Battle;

/// The spells that follow a character.
public abstract partial class CharacterGo
{
    public void AttachMagicInstance(MagicInstanceGo magic)
    {
        // A duplicate leaves the set as it was and only logs a warning.
        if (!_attachedMagics.Add(magic))
            Log.Characters?.ReportWarning(
                $"Tried to attach magic instance, sid={(uint)magic.SyncedObjectId} to character sid={(uint)SyncedObjectId}, but it was already attached", this);
    }

    public void RemoveMagicInstance(MagicInstanceGo magic)
    {
        if (!_attachedMagics.Remove(magic))
            Log.Characters?.ReportWarning(
                $"Tried to remove magic instance, sid={(uint)magic.SyncedObjectId} from character sid={(uint)SyncedObjectId}, but it wasn't attached", this);
    }

    public void RemoveMagicInstances(bool doKill)
    {
        if (_attachedMagics.Count == 0) return;
        var attached = _attachedMagics.ToArray();       // a spell that lets go takes itself out of the set
        foreach (var magic in attached)
        {
            // A spell that is already gone is skipped; the Clear below still drops it.
            if (!magic.Exists()) continue;
            magic.StopFollowing();
            if (doKill && IsServer) magic.Kill(false);
        }
        _attachedMagics.Clear();
    }
}
