/*
 * Sets up a spell cast by a character and carries it over the network. Setup runs PreSetup first,
 * because the shared setup needs the source and the aspect level, and PostSetup last. On a client,
 * UnpackSpawn reads the fields in the order PackSpawn wrote them and ends by calling the same
 * Setup. The spell works without a caster, who may be unknown or gone.
 */
using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// A spell that a character casts.
public sealed partial class OtherMagicInstanceGo : MagicInstanceGo
{
    public void Setup(SyncedObjectId casterSyncedObjectId, CharacterLevel? casterLevel, SpellTypeId spellId, Vector2 pos, Vector2 dir, int altitude,
        List<SyncedObjectId>? targetIds, Combat.PowerTags tagsToPassAlong, ICollection<string>? modIds, FollowType overriddenFollowType)
    {
        PreSetup(casterSyncedObjectId, casterLevel);
        Setup(spellId, pos, dir, altitude, targetIds, tagsToPassAlong, modIds, overriddenFollowType);
        PostSetup(spellId);
    }

    /// <summary>
    /// There is no cast time: a delay of 0 lets the magics start at the first unheld tick.
    /// </summary>
    private void PreSetup(SyncedObjectId casterId, CharacterLevel? casterLevel)
    {
        _source = casterId == SyncedObjectId.Invalid ? null : FindSyncedObjectWithId<CharacterGo>(casterId);
        // When the caster isn't found, the source position read in UnpackSpawn stays in place.
        if (_source.Exists()) (_sourcePosition, _team) = (_source.Position, _source.Team);
        (_casterCharacterLevel, _aspectLevel, _delayStart) = (casterLevel, 0, 0);
    }

    private void PostSetup(SpellTypeId spellId)
    {
        Object.Name = $"OtherMagic {spellId} SID {SyncedObjectId}";
        if (IsClient) ShowStartVfx();
    }

    /// Keeps the caster's id when the caster is gone.
    public override void PackSpawn(TypedBinaryWriter writer)
    {
        base.PackSpawn(writer);
        writer.WriteInt((int)_spellDef.Id);
        writer.WriteUInt((uint)(_source?.SyncedObjectId ?? SyncedObjectId.Invalid));
        writer.WriteVector2(_source.Exists() ? _source.Position : Vector2.Zero);
        writer.WriteVector2(Position);
        writer.WriteVector2(Direction);
        writer.WriteInt(Altitude);
        writer.WriteInt(_targets.Count);
        foreach (var target in _targets) writer.WriteSyncedObjectId(target);
        writer.WriteInt((int)_followType);
        writer.WriteInt(_modIds?.Count ?? 0);
        foreach (var id in _modIds ?? []) writer.WriteInt(_baseSpellAsset!.Def.GetSpellModSyncId(id));
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        base.UnpackSpawn(reader);
        var spellId = (SpellTypeId)reader.ReadInt();
        var caster = (SyncedObjectId)reader.ReadUInt();
        _sourcePosition = reader.ReadVector2AbsPos();
        Vector2 position = reader.ReadVector2AbsPos(), direction = reader.ReadVector2RelPos();
        int altitude = reader.ReadInt();
        // The list's capacity doubles as the count: for 3 it is read once, before anything is
        // added, and the loop reads three ids; for 0 it reads none.
        var targets = new List<SyncedObjectId>(reader.ReadCount());
        for (int i = targets.Capacity; i > 0; i--) targets.Add(reader.ReadSyncedObjectId());
        _followType = (FollowType)reader.ReadInt();

        var asset = Game.Battle.NewCharacterAssets.Instance?.GetSpellAsset(spellId);
        List<string>? mods = null;
        for (int i = reader.ReadCount(); i > 0; i--)
        {
            mods ??= [];
            // An id that the asset can't turn into a mod is left out.
            if (asset?.Def.GetSpellModId(reader.ReadInt()) is { } mod) mods.Add(mod);
        }
        // The caster's level and the power tags are not sent, so a client gets null and None. A
        // follow type of None lets the spell's own rule decide again.
        Setup(caster, null, spellId, position, direction, altitude, targets, Combat.PowerTags.None, mods, _followType);
    }
}
