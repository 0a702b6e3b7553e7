/*
 * Prepares a spell from its id, place and targets, on server and client alike. The subclass first
 * fills in what it knows of level, source and team, then calls Setup here. That builds the spell
 * def and its magics in PreTargetSetup, hands the living targets to the magics, which must exist
 * by then, and lastly sets up the following.
 */
using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

public abstract partial class MagicInstanceGo
{
    public void InitMagicInstance(AimResult aim) => _aim = aim;

    /// All magics share the list of those who live.
    protected void Setup(SpellTypeId spellId, Vector2 pos, Vector2 dir, int altitude, List<SyncedObjectId>? targetIds, Combat.PowerTags tagsToPassAlong,
        ICollection<string>? modIds, FollowType overriddenFollowType)
    {
        PreTargetSetup(spellId, pos, dir, altitude, tagsToPassAlong, modIds, overriddenFollowType);

        // Keeps the ids of the dead and the unknown too, as PackSpawn sends this list; only the
        // living go to the magics.
        _targets = targetIds ?? [];
        List<CharacterGo> characters = [];
        foreach (var id in _targets)
            if (FindCharacter(id) is { } target && target.IsActiveAndNotDead()) characters.Add(target);
        foreach (var magic in _magic) magic.AddTargets(characters);

        SetupFollowing(characters.Count > 0 ? characters[0] : null);
    }

    public void DebugDraw()
    {
        foreach (var magic in _magic) magic.DebugDraw();
    }

    private CharacterGo? FindCharacter(SyncedObjectId id) =>
        id != SyncedObjectId.Invalid && FindSyncedObjectWithId<CharacterGo>(id) is { } character && character.Exists() ? character : null;

    private void PreTargetSetup(SpellTypeId spellId, Vector2 pos, Vector2 dir, int altitude, Combat.PowerTags tagsToPassAlong, ICollection<string>? modIds,
        FollowType overriddenFollowType)
    {
        _baseSpellAsset = NewCharacterAssets.Instance?.GetSpellAsset(spellId)
            ?? throw new InvalidOperationException($"Spell {spellId} has no asset: check content/spells.");
        MoveTo(pos);
        (_serverDirection, _altitude, _powerTags, _modIds) = (dir, altitude, tagsToPassAlong, modIds);
        _runningVfx = default;
        _shownRunningVfx = _shownStopVfx = false;
        // Reads _aspectLevel, so a subclass must set it before calling Setup.
        _spellDef = SpellBuilder.BuildCast(_baseSpellAsset.Def, _aspectLevel, modIds);
        _damageBooked = false;
        SetupMagics();
        // None means no override, and the spell's own rule holds.
        _followType = overriddenFollowType != FollowType.None ? overriddenFollowType : _spellDef.Follow;
        if (IsServer && _spellDef.Harvester is { } harvester) Harvest = new MagicHarvestComponent(this, harvester);
    }

    /// The order counts on the wire, where a chain comes before arrows.
    private void SetupMagics()
    {
        _magicStarted = _magicStopped = false;
        _magic.Clear();
        // With an arrow def, a chain goes in just before the last magic: a list of two gets it at
        // index 1, between them. One magic must already be there, since an empty list would give
        // index -1, which Insert rejects.
        foreach (var kind in _spellDef.GetAllSpecializations())
            if (kind is ChainMagicDef && _spellDef.Arrow is not null) _magic.Insert(_magic.Count - 1, kind.CreateMagic(this));
            else _magic.Add(kind.CreateMagic(this));
        foreach (var magic in _magic) magic.Setup();
    }
}
