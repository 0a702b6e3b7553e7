/*
 * Turns four kinds of request, by a character's power, a spell, an evolution or nobody in
 * particular, into one SummonParams and hands it to SummonCharactersInternal. What differs between
 * them is decided here: whose level counts, which team and tags are passed on, and whether the
 * summoner's SummonComponent may change the count, ids and level. An evolution takes over the
 * evolver's level, place, tags and time alive, and a request by nobody passes no parent and takes
 * the definition's values as they stand.
 */
using Proto;
using static Game.Battle.Blackboard;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Makes new characters in the name of others, of spells and of the dead. Each way to ask answers with the ids of who came, or nothing for an empty request.
public sealed partial class Summons(ServerLevelScene scene)
{
    /// <summary>
    /// Radius of the circle in which several summons of one spell are strewn.
    /// </summary>
    private const float AroundSpell = 100;          // world units
    /// <summary>
    /// Passed as the radius to stay inside when a spell's definition sets none; the other requests
    /// pass -1 or leave that default.
    /// </summary>
    private const float Anywhere = 200000;

    private readonly ServerLevelScene _scene = scene;

    /// By a power of a character.
    public List<SyncedObjectId>? SummonCharacters(CharacterGo summoner, SummonDef def, AimResult aim)
    {
        var component = summoner.SummonComponent;
        // The dead leave the component's list before it is asked for count, ids and level, so that
        // its answers don't rest on them.
        component.PruneDeadSummons();
        // The changed count, not the definition's, has to be used from here on: for the number
        // made, for the origin and for the question whether to spread them.
        int count = component.GetSummonCount(def.Count);
        // Only the base level goes through the component. The additions from rarity, game mode and
        // elemental enhancement are copied as they are, and the star rank is 0 unless the
        // carryover flags include it.
        var own = summoner.LevelStruct;
        // Places are randomized by shape only for two or more without a formation, or with one
        // that puts them all on the origin, because they would otherwise share one point. The
        // radius to stay inside is the target detection range if the definition asks for it, else
        // -1.
        return SummonCharactersInternal(summoner, new SummonParams
        {
            characterIds = Whom(def, component.GetSummonedCharacterId),
            characterSelector = def.CharacterSelector,
            formation = def.Formation,
            count = count,
            level = new CharacterLevel
            {
                BaseLevel = component.GetSummonLevel(def.Level, def.LevelMultiply, def.LevelAdd),
                AddFromRarity = own.AddFromRarity, AddFromGameMode = own.AddFromGameMode, AddFromElementalEnhancement = own.AddFromElementalEnhancement,
                StarRank = def.Carryover.HasFlag(SummonDef.SummonCarryover.StarRank) ? own.StarRank : 0,
            },
            origin = CharacterOriginStructure.FromSummon(count),
            pos = aim.Position, dir = aim.Direction, altitude = aim.Altitude,
            positionRestriction = def.PositionRestrictions,
            sourceTeam = summoner.Team, teamSelector = def.Team,
            applyPowerToSummons = def.ApplyPowerToSummons,
            carryover = def.Carryover,
            isBoss = component.GetSummonIsBoss(),
            arrivalBehavior = def.ArrivalBehavior,
            combatGroupName = summoner.CombatGroupName ?? "",
            activeInTiled = true,
            moveWhenSpawned = def.MoveWhenSpawned,
            countsTowardsSummonTotal = true,
            damageSpawnedWith = CarriedDamage(summoner, def),
            tags = component.GetSummonTags(),
            encounterTag = summoner.EncounterTagName ?? "",
            stayInsideRadius = def.StayInRadius ? def.CharacterTargetDetectionRange : -1,
            overrides = def.Overrides,
            geminiSquad = def.GeminiSquad,
            randomizePositionForCharacterShape = count >= 2 && def.Formation is null or { Distribution: SpawnFormationDef.ShapeDistribution.OnOrigin },
            applySpawnCharacterOffsetDef = true,
        });
    }

    /// A level may name whom to summon even where the power names nobody.
    private static CharacterTypeId[] Whom(SummonDef def, Func<CharacterTypeId, CharacterTypeId> inLevel) =>
        [.. new[] { def.CharacterId }.Concat(def.CharacterIds ?? []).Select(inLevel).Where(id => id != 0)];

    /// What was left of the hit that killed the summoner.
    private static float CarriedDamage(CharacterGo summoner, SummonDef def)
    {
        var last = summoner.Blackboard.PreviousDamageParcel;
        // Takes the summoner's full hitpoints off the total of its last damage and cuts the
        // fraction: 1250.7 against 1000 carries 250. Without a recorded parcel, after a suicide or
        // when the definition doesn't ask for it, nothing is carried.
        return def.TransferDamageToSpawnedCharacters && !last.IsNoneParcel && !summoner.Blackboard.KilledBySuicide
            ? MathF.Truncate(last.Damage.TotalDamage - summoner.MaxHitpoints)
            : 0;
    }

    /// By a summoning spell.
    public List<SyncedObjectId>? SummonCharacters(MagicInstanceGo magic, SummonMagicDef def)
    {
        var caster = magic.Source;
        // A spell without a source is not of a hero, as the pattern fails on null.
        bool isPlayerSpell = magic is PlayerMagicInstanceGo, isOfHero = caster is { IsPlayerControlled: true };
        // Null for player spells, for heroes and without a caster. The count, id, level, boss flag
        // and tags below then come from the definition or the defaults, not from a component.
        var inLevel = isPlayerSpell || isOfHero ? null : caster?.SummonComponent;
        inLevel?.PruneDeadSummons();
        var named = NewCharacterAssets.CharacterTypeIdConverter(def.CharacterId);
        int count = inLevel?.GetSummonCount(def.CharacterCount) ?? def.CharacterCount;
        // A player's spell has a level of its own; others use the level of the caster that the
        // magic carries.
        var level = isPlayerSpell ? CharacterLevel.Create(magic.SpellLevel) : magic.CasterCharacterLevel;
        if (inLevel is not null && level is not null)
        {
            // CharacterLevel is a reference type and this one belongs to the magic, so the base
            // level is changed on a copy. Writing to it directly could alter the level for whoever
            // else reads it from the magic.
            level = level.Clone();
            // Multiplying by 1 and adding 0 leaves the component as the one thing that can change
            // the base level.
            level.BaseLevel = inLevel.GetSummonLevel(level.BaseLevel, 1, 0);
        }
        // An id of 0 becomes an empty list, not a summon with type 0. One alone gets no formation
        // and starts from the spell's own position, while several are strewn around it. The squad
        // is passed only for a hero's spell that isn't a player's, and the alert is set only for
        // spells that are neither.
        return SummonCharactersInternal(caster, new SummonParams
        {
            characterIds = (inLevel?.GetSummonedCharacterId(named) ?? named) is not 0 and var id ? [id] : [],
            characterSelector = SummonDef.CharacterSelection.Loop,
            formation = count > 1 ? _aroundSpell : null,
            count = count,
            level = level,
            origin = CharacterOriginStructure.FromSummon(count),
            pos = magic.Position, dir = magic.Direction, altitude = magic.Altitude,
            positionRestriction = SummonDef.PositionRestriction.None,
            sourceTeam = magic.Team, teamSelector = SummonDef.TeamMode.CalculateFromGameMode,
            arrivalBehavior = ArrivalBehaviourType.Spawning,
            activeInTiled = true,
            countsTowardsSummonTotal = true,
            isBoss = inLevel?.GetSummonIsBoss() ?? false,
            tags = inLevel?.GetSummonTags() ?? "",
            stayInsideRadius = def.StayInRadius ? def.CharacterTargetDetectionRange : Anywhere,
            squad = !isPlayerSpell && isOfHero ? caster!.GetSquad() : null,
            shouldAlert = !isPlayerSpell && !isOfHero,
            correctPosition = true,
        });
    }

    /// <summary>
    /// One instance serves all spells, so it must not be changed for a single request.
    /// </summary>
    private static readonly SpawnFormationDef _aroundSpell = new()
    {
        Shape = new CatchAreaDef { CircleRadius = AroundSpell }, Distribution = SpawnFormationDef.ShapeDistribution.RandomlyInArea,
    };

    /// Of a character that dies.
    public List<SyncedObjectId>? SummonCharacters(CharacterGo evolver, EvolveDef def) => SummonCharactersInternal(evolver, new SummonParams
    {
        characterIds = [def.CharacterId],
        characterSelector = SummonDef.CharacterSelection.Loop,
        formation = def.Formation,
        count = def.SpawnCount,
        level = evolver.LevelStruct,
        origin = CharacterOriginStructure.FromEvolution(def.SpawnCount),
        pos = evolver.Position, dir = evolver.Forward, altitude = evolver.Altitude.FundamentalAltitude,
        positionRestriction = def.PositionRestrictions,
        sourceTeam = evolver.Team, teamSelector = SummonDef.TeamMode.SameTeam,
        carryover = SummonDef.SummonCarryover.Angle,
        isBoss = evolver.IsBoss,
        arrivalBehavior = NewCharacterAssets.Instance?.GetCharacterAsset(def.CharacterId, false)?.HasAnimation(AnimationId.Arrive) == true
            ? ArrivalBehaviourType.Animate : ArrivalBehaviourType.None,
        combatGroupName = evolver.CombatGroupName ?? "",
        tags = evolver.GameplayTags.SetupTags,
        encounterTag = evolver.EncounterTagName ?? "",
        targetFinderShape = evolver.TargetFinder.TargetFinderShape,
        timeEvolutionsAlive = evolver.Timers?.GetTime(TimersComponent.TimerType.TimeAliveWithEvolutions) ?? 0,
        onScaffoldStack = evolver.ScaffoldComponent.GetScaffoldStackStandingOn(true),
    });

    /// By nobody, as a curse does.
    public List<SyncedObjectId>? SummonCharacters(SummonDef def, CharacterLevel? summonLevel, TeamId sourceTeam, AimResult aim) =>
        SummonCharactersInternal(null, new SummonParams
    {
        characterIds = Whom(def, id => id),
        characterSelector = def.CharacterSelector,
        formation = def.Formation,
        count = def.Count,
        level = summonLevel,
        origin = CharacterOriginStructure.FromSummon(def.Count),
        pos = aim.Position, dir = aim.Direction, altitude = aim.Altitude,
        positionRestriction = def.PositionRestrictions,
        sourceTeam = sourceTeam, teamSelector = def.Team,
        applyPowerToSummons = def.ApplyPowerToSummons,
        carryover = def.Carryover,
        activeInTiled = true,
        stayInsideRadius = def.StayInRadius ? def.CharacterTargetDetectionRange : -1,
        overrides = def.Overrides,
        geminiSquad = def.GeminiSquad,
    });
}
