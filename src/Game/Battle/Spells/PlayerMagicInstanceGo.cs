/*
 * Sets up a spell cast by a player and carries it over the network. Setup stores owner, team and
 * levels, runs the shared setup, then works out on the server how much of the cast time is left.
 * UnpackSpawn reads the fields in the order PackSpawn wrote them, calls Setup and only then puts
 * the delay in place. Setup must have run before PackSpawn, which needs the owner and the asset.
 */
using Game.Client;
using Game.Floor;
using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// A spell that a player casts.
public sealed partial class PlayerMagicInstanceGo : MagicInstanceGo
{
    private SpellVfxHandler? _spellVfxHandler;      // on the caster's client
    private PlayerGo _owner = null!;
    private SpellVfxHandlerInstanceId _runningSpellSpellVfxHandlerInstanceId;

    public PlayerGo Owner => _owner;

    /// `networkDelay` in seconds.
    public void Setup(PlayerGo owner, SpellVfxHandlerInstanceId runningSpellSpellVfxHandlerInstanceId, float networkDelay, float level, int aspectLevel,
        SpellTypeId spellId, Vector2 pos, Vector2 dir, int altitude, List<SyncedObjectId>? targetIds, Combat.PowerTags tagsToPassAlong,
        FollowType overriddenFollowType)
    {
        PreSetup(owner, runningSpellSpellVfxHandlerInstanceId, level, aspectLevel);
        Setup(spellId, pos, dir, altitude, targetIds, tagsToPassAlong, null, overriddenFollowType);
        PostSetup(spellId, networkDelay);
    }

    /// <summary>
    /// Leaves _source alone; while that is null, GetLevel falls back to the _spellLevel set here.
    /// </summary>
    private void PreSetup(PlayerGo owner, SpellVfxHandlerInstanceId handlerId, float level, int aspectLevel) =>
        (_team, _owner, _spellLevel, _aspectLevel, _runningSpellSpellVfxHandlerInstanceId) = (owner.GetSpellTeam(), owner, level, aspectLevel, handlerId);

    private void PostSetup(SpellTypeId spellId, float networkDelay)
    {
        Object.Name = $"PlayerMagic {spellId} SID {SyncedObjectId}";
        if (IsClient)
        {
            ShowStartVfx();
            return;
        }
        // Time lost on the network counts towards the cast: if the duration were 0.5 and the delay
        // 0.2, 0.3 seconds would be left. A delay of 0.6 would give -0.1, which is logged and
        // raised to 0, so the spell starts at the first unheld tick.
        _delayStart = Globals.SPELL_CAST_DURATION - networkDelay;
        if (_delayStart >= 0) return;
        Log.Magic?.Log($"MagicInstanceGo: network delay > SPELL_CAST_DURATION ({networkDelay} > {Globals.SPELL_CAST_DURATION})");
        _delayStart = 0;
    }

    public override void PackSpawn(TypedBinaryWriter writer)
    {
        base.PackSpawn(writer);
        writer.WriteSyncedObjectId(_owner.SyncedObjectId);
        writer.WriteInt((int)_baseSpellAsset!.Def.Id);
        writer.WriteVector2(Position);
        writer.WriteVector2(Direction);
        writer.WriteInt(Altitude);
        writer.WriteByte((byte)_runningSpellSpellVfxHandlerInstanceId);
        writer.WriteInt(_targets.Count);
        foreach (var target in _targets) writer.WriteUInt((uint)target);
        // This is what is left at the moment of packing, since TickMagic counts it down.
        writer.WriteFloat(_delayStart);
        writer.WriteFloat(_spellLevel);
        writer.WriteInt(_aspectLevel);
        writer.WriteInt((int)_followType);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        base.UnpackSpawn(reader);
        var ownerId = reader.ReadSyncedObjectId();
        // A missing owner stops the spawn, while a character's spell goes on without its caster.
        var owner = FindSyncedObjectWithId<PlayerGo>(ownerId)
            ?? throw new NetworkStreamException($"The spell's owner {ownerId} is no player that this client knows.");
        var spellId = (SpellTypeId)reader.ReadInt();
        Vector2 position = reader.ReadVector2AbsPos(), direction = reader.ReadVector2RelPos();
        int altitude = reader.ReadInt();
        var handlerId = (SpellVfxHandlerInstanceId)reader.ReadByte();
        var targets = new List<SyncedObjectId>(reader.ReadCount());
        for (int i = targets.Capacity; i > 0; i--) targets.Add((SyncedObjectId)reader.ReadUInt());
        float delay = reader.ReadFloat(), level = reader.ReadFloat();
        int aspectLevel = reader.ReadInt();
        _followType = (FollowType)reader.ReadInt();

        // The network delay is 0 here because PostSetup doesn't use it on a client.
        Setup(owner, handlerId, 0, level, aspectLevel, spellId, position, direction, altitude, targets, Combat.PowerTags.None, _followType);
        // A client that has a handler for the spell drops the sent delay.
        if (_spellVfxHandler is null) _delayStart = delay;
    }
}
