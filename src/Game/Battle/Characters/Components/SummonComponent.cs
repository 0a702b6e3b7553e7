/*
 * Answers what a character's next summons should be: type, level, number, tags and offset. Each
 * answer starts from the caller's fallback or the spawner definition and is then changed by the
 * generic setup, the currently valid specific one and the one passed on by the character's own
 * summoner. OnCharacterSummoned records each new summon, and GetSummonCount holds these records
 * against the limits. PruneDeadSummons has to run for the dead to free their places.
 */
using Proto;

namespace Game.Battle;

/// What a level changes about a character's summons, and whom it summoned so far. Server only.
public sealed partial class SummonComponent : CharacterComponentBase
{
    public delegate void SummonEventDelegate(CharacterGo summoner, SyncedObjectId summonedId);
    public enum SpawnCharacterOffsetType { None, Fixed, RandomRanged, RandomCircular }

    private const float FixedOffsetSpread = 2;      // world units

    public event SummonEventDelegate? OnSummon;

    private readonly SummonLevelSetupSet? _summonSetups;
    private readonly CharacterSpawnerDef? _spawnerDef;
    private readonly HashSet<SyncedObjectId> _summonedCharacters = [];
    private readonly Predicate<SyncedObjectId> _isDead;
    /// <summary>
    /// Pruning leaves this alone, so a total limit, unlike a concurrent one, is not freed by
    /// deaths.
    /// </summary>
    private int _totalSummonCount;
    private SpawnCharacterOffsetType _summonOffsetType;

    public SummonComponent(CharacterGo character, SummonLevelSetupDef[]? setups, CharacterSpawnerDef? spawnerDef) : base(character)
    {
        if (setups is not null) _summonSetups = new SummonLevelSetupSet(setups);
        _spawnerDef = spawnerDef;
        // An id that no longer leads to a character counts as dead too.
        _isDead = id => _character.FindSyncedObjectWithId<CharacterGo>(id) is not { } summoned || !summoned.Exists() || summoned.IsDead();
        // Reads _spawnerDef, so it must follow that assignment.
        SetupLegacySpawner();
    }

    public void PruneDeadSummons() => _summonedCharacters.RemoveWhere(_isDead);

    public void OnCharacterSummoned(SyncedObjectId id, bool countInTotalSummoned)
    {
        if (countInTotalSummoned) _totalSummonCount++;
        // Recorded before the event is raised, so that a handler asking GetSummonCount finds this
        // summon already counted.
        _summonedCharacters.Add(id);
        OnSummon?.Invoke(_character, id);
    }

    private SummonLevelSetupDef? GenericSetup => _summonSetups?.genericSetup;
    private SummonLevelSetupDef? CurrentSetup => _summonSetups?.GetCurrentSummonSetup(_character);

    /// What this character's own summoner imposes on it.
    private SummonLevelSetupDef? PassedOnSetup =>
        _character.FindSyncedObjectWithId<CharacterGo>(_character.SpawnChain.GetCharacterThatSummonedMe())?.SummonComponent._summonSetups?.setupToPassToSummons;

    public CharacterTypeId GetSummonedCharacterId(CharacterTypeId fallbackId)
    {
        // The strongest source comes first here, whereas the methods with Apply go from weakest to
        // strongest and let the last one win. The passed-on setup is looked up through the living
        // object of the nearest summoner in the spawn chain, so it ends when that object can no
        // longer be found.
        if (PassedOnSetup is { } passedOn) return passedOn.CharacterId;
        if (CurrentSetup is { CharacterId: not 0 } current) return current.CharacterId;
        if (GenericSetup is { CharacterId: not 0 } generic) return generic.CharacterId;
        return SpawnerCharacterId is not 0 and var id ? id : fallbackId;
    }

    private CharacterTypeId SpawnerCharacterId =>
        string.IsNullOrEmpty(_spawnerDef?.spawnedCharacterType) ? 0 : NewCharacterAssets.CharacterTypeIdConverter(_spawnerDef.spawnedCharacterType);

    public float GetSummonLevel(float fallbackBase, float fallbackMultiplier, float fallBackAddition)
    {
        // A negative base means the summoner's own base level. With base level 10, multiplier 0.5
        // and addition 2, the result is 0.5 * 10 + 2 = 7, before the character's own bonus.
        float level = fallbackBase < 0 ? _character.LevelStruct.BaseLevel : fallbackBase;
        if (_spawnerDef is { spawnedCharacterLevel: > 0 } spawner) level = spawner.spawnedCharacterLevel;
        Apply(GenericSetup);
        Apply(CurrentSetup);
        Apply(PassedOnSetup);
        return MathF.Max(fallbackMultiplier * level + fallBackAddition + _character.GetSummonLevelAddAbs(), 1);

        void Apply(SummonLevelSetupDef? setup)
        {
            // Each field is replaced by itself, so the base may come from one setup and the
            // multiplier from another. A negative LevelAdd counts; only 0 means unset.
            if (setup is null) return;
            if (setup.LevelBase > 0) level = setup.LevelBase;
            if (setup.LevelMultiply > 0) fallbackMultiplier = setup.LevelMultiply;
            if (setup.LevelAdd != 0) fallBackAddition = setup.LevelAdd;
        }
    }

    /// 0 or less summons nobody.
    public int GetSummonCount(int fallbackCount)
    {
        // -1 means no limit, since 0 would already be one that lets nobody in.
        int concurrent = -1, total = -1;
        if (_spawnerDef is { } spawner)
        {
            if (spawner.charactersSpawnedAtATime >= 1) fallbackCount = spawner.charactersSpawnedAtATime;
            if (spawner.maxSpawnsAllowed >= 1) concurrent = spawner.maxSpawnsAllowed;
            total = Math.Max(spawner.charactersSpawnedAtATime, spawner.spawnerStock < 1 ? -1 : spawner.spawnerStock);
        }
        Apply(GenericSetup);
        Apply(CurrentSetup);
        Apply(PassedOnSetup);
        // With 3 wanted, a total of 5 and 4 already made, 1 remains. The concurrent limit can
        // lower that further, even below 0, so callers must not expect 0 as the least value.
        if (total >= 0) fallbackCount = Math.Min(fallbackCount, total - _totalSummonCount);
        if (concurrent >= 0) fallbackCount = Math.Min(fallbackCount, concurrent - _summonedCharacters.Count);
        return fallbackCount;

        void Apply(SummonLevelSetupDef? setup)
        {
            if (setup is null) return;
            if (setup.CharactersPerSummon >= 1) fallbackCount = setup.CharactersPerSummon;
            if (setup.MaxTotalCharacters >= 1) total = setup.MaxTotalCharacters;
            if (setup.MaxConcurrentCharacters >= 1) concurrent = setup.MaxConcurrentCharacters;
        }
    }

    /// <summary>
    /// A current setup that is no boss does not cancel a generic one that is. The passed-on setup
    /// is not asked.
    /// </summary>
    public bool GetSummonIsBoss() => CurrentSetup is { IsBoss: true } || GenericSetup is { IsBoss: true };

    public string GetSummonTags()
    {
        var (passedOn, current, generic) = (PassedOnSetup, CurrentSetup, GenericSetup);
        bool passesOwn = current is { PassMyTagsToSummons: true } || generic is { PassMyTagsToSummons: true }
            || _spawnerDef is { passTagsToSpawns: true } || passedOn is { PassMyTagsToSummons: true };
        string? tags = passesOwn ? _character.GameplayTags.SetupTags : "";
        // Tags add up over all four sources, where type and level let one source replace another.
        foreach (var more in (ReadOnlySpan<string?>)[passedOn?.TagsToPassToSummons, current?.TagsToPassToSummons, generic?.TagsToPassToSummons,
            _spawnerDef?.giveTagsToSpawns])
            tags = StringTools.AddTags(more, tags);
        return tags ?? "";
    }

    private void SetupLegacySpawner()
    {
        if (_spawnerDef is null || _character.Def.SpawnCharacterOffsetDef is not { } def) return;
        // The first kind with a nonzero value wins: radius, then fixed, then ranged. Without a
        // spawner definition the type stays None.
        _summonOffsetType = def.SpawnOffsetRadius != 0 ? SpawnCharacterOffsetType.RandomCircular
            : def.SpawnOffsetX != 0 || def.SpawnOffsetY != 0 ? SpawnCharacterOffsetType.Fixed
            : def.SpawnOffsetMinX != 0 || def.SpawnOffsetMaxX != 0 || def.SpawnOffsetMinY != 0 || def.SpawnOffsetMaxY != 0
                ? SpawnCharacterOffsetType.RandomRanged
            : SpawnCharacterOffsetType.None;
    }

    public Vector2 GetSummonCharacterOffsetPosition(Vector2 target)
    {
        if (_character.Def.SpawnCharacterOffsetDef is not { } def) return target;
        // Happens before the switch, so it holds even when there is no offset to add.
        if (def.UseCharacterPosition) target = _character.Position;
        switch (_summonOffsetType)
        {
            case SpawnCharacterOffsetType.Fixed:
                // An offset of 50 lands between 48 and 52, so summons of one request seldom share
                // a point.
                return target
                    + new Vector2(def.SpawnOffsetX + Dice.Range(-FixedOffsetSpread, FixedOffsetSpread),
                        def.SpawnOffsetY + Dice.Range(-FixedOffsetSpread, FixedOffsetSpread));
            case SpawnCharacterOffsetType.RandomRanged:
                return target + new Vector2(Dice.Range(def.SpawnOffsetMinX, def.SpawnOffsetMaxX), Dice.Range(def.SpawnOffsetMinY, def.SpawnOffsetMaxY));
            case SpawnCharacterOffsetType.RandomCircular:
                // The angle is random but the distance is not: summons appear on the circle's rim,
                // never inside it.
                var (sin, cos) = MathF.SinCos(Dice.Range(0f, MathF.Tau));
                return target + new Vector2(sin, cos) * def.SpawnOffsetRadius;
            default: return target;
        }
    }

    /// Adds everybody whom this character may summon, and how many.
    public void CollectAllPossibleSummons(Dictionary<CharacterTypeId, int> summonCounts)
    {
        if (_summonSetups is { } setups)
        {
            foreach (var setup in setups.specificSetups) Add(setup.CharacterId, setup.CharactersPerSummon);
            Add(setups.genericSetup?.CharacterId ?? 0, setups.genericSetup?.CharactersPerSummon ?? 0);
            Add(setups.setupToPassToSummons?.CharacterId ?? 0, setups.setupToPassToSummons?.CharactersPerSummon ?? 0);
        }
        Add(SpawnerCharacterId, _spawnerDef?.charactersSpawnedAtATime ?? 0);

        void Add(CharacterTypeId id, int count)
        {
            // Adds to what the caller has already gathered: 3 and 2 of one type make 5. Limits and
            // conditions are ignored, and a setup that names no type adds nothing.
            if (id != 0) summonCounts[id] = summonCounts.GetValueOrDefault(id) + count;
        }
    }
}
