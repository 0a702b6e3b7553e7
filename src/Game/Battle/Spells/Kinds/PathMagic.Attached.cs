/*
 * Gives the flyers spells to carry and keeps server and client agreed on which flyer carries
 * which. On the server AttachSpell spawns a spell as a path starts and notes its id; PackUpdate
 * sends the new ids, and UnpackUpdate looks up their spells on the client. Both sides hang the
 * spell on a carrier object through Carry, and Tick moves the carrier with its flight. Slots are
 * counted by _attachedCount, so each start must use up exactly one.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// The spells that the flyers carry.
public sealed partial class PathMagic
{
    private void AttachSpell(int index)
    {
        // Taken even if no spell follows, to keep the slots level with _flightData. If only path 1
        // of three is delayed, they start as 0, 2, 1 and path 1 gets slot 2.
        int slot = _attachedCount++;
        var attached = SyncedObjectId.Invalid;
        if (_pathMagicDef.AttachedMagicIds is { } ids && index < ids.Length && ids[index] != 0)
        {
            var mods = _pathMagicDef.AttachedMagicModIds is { } modIds && index < modIds.Length ? new[] { modIds[index] } : null;
            var spell = _magicInstance.ServerLevelScene?.SpawnCharacterSpell(
                _magicInstance.Source, ids[index], mods, AimAtSpell(), null, _magicInstance.PowerTags,
                _magicInstance.CasterCharacterLevel ?? CharacterLevel.Create(GetLevel()), FollowType.RemotelyControlled);
            if (spell is not null)
            {
                Carry(slot, spell, _magicInstance.LevelScene.RootTransform);
                attached = spell.SyncedObjectId;
            }
        }
        _newAttachedMagics.Add(attached);
    }

    private void Carry(int slot, MagicInstanceGo spell, Transform? parent)
    {
        var carrier = new SceneObject("PathMagicInstance", parent);
        carrier.Transform.LocalPosition = spell.Position;
        spell.SetFollowingObject(carrier.Transform);
        _attachedToPathMagics![slot] = carrier;
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        base.PackUpdate(writer);
        writer.WriteSyncedObjectId(_magicInstance.Source.Exists() ? _magicInstance.Source.SyncedObjectId : SyncedObjectId.Invalid);
        writer.WriteVector2AbsPos(_casterPosition);
        writer.WriteInt(_newAttachedMagics.Count);
        foreach (var id in _newAttachedMagics) writer.WriteSyncedObjectId(id);
        // Each id may go out only once, as the client counts every one it reads as another start.
        _newAttachedMagics.Clear();
    }

    /// They come in the order in which the paths start, with a gap for each that carries none.
    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        base.UnpackUpdate(reader);
        var casterId = reader.ReadSyncedObjectId();
        var position = reader.ReadVector2AbsPos();
        _casterPosition = casterId != SyncedObjectId.Invalid && _magicInstance.FindSyncedObjectWithId<CharacterGo>(casterId) is { } caster
            ? caster.Position : position;
        // An update may come before Start, which then keeps this array. Both take the length from
        // the same path list.
        _attachedToPathMagics ??= new SceneObject?[_magicInstance.CatchArea.SourcePathList?.Length ?? 0];
        for (int left = reader.ReadCount(); left > 0; left--)
        {
            var id = reader.ReadSyncedObjectId();
            int slot = _attachedCount++;
            if (id != SyncedObjectId.Invalid && slot < _attachedToPathMagics.Length && _magicInstance.FindSyncedObjectWithId<MagicInstanceGo>(id) is { } spell)
                Carry(slot, spell, spell.Transform.Parent);
        }
    }
}
