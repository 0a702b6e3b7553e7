/*
 * Turns one summon request into characters. For each index SummonCharactersInternal picks a type
 * and a position, builds an entity, spawns it as a hero or otherwise, then credits it, carries
 * state over, places it and applies a power. The parent gives the state, while the credited
 * summoner keeps the count; the two differ when a summon turns into something else.
 */
using Proto;

namespace Game.Battle;

/// Makes the summons of one request, one after the other.
public sealed partial class Summons
{
    private List<SyncedObjectId>? SummonCharactersInternal(CharacterGo? parent, SummonParams sp)
    {
        // Null means that there was nothing to do, while an empty list means that no turn of the
        // loop made anybody. The check on level is what allows sp.level! further down.
        if (sp.characterIds.Length == 0 || sp.count == 0 || sp.level is null) return null;

        var credited = CreditedSummoner(parent, sp);
        // Frees the places of the dead before new ones are added: if one of 3 summons has died and
        // becomes 2, the set goes to 2 and then to 4.
        credited?.SummonComponent.PruneDeadSummons();
        var pair = PickGeminiSquad(parent, sp);
        var ids = new List<SyncedObjectId>();
        if (parent?.IsDead() == true) parent.ReleaseOccupancy();      // what it turns into may stand there
        for (int i = 0; i < sp.count; i++)
        {
            var type = GetSummonCharacter(sp, i);
            // A selector other than Random or Loop gives 0, which skips this index.
            if (type == 0) continue;

            var summon = SummonCharacterInternal(BuildEntity(sp, i, type, PickPosition(parent, credited, sp, i)), parent, sp);
            ids.Add(summon.SyncedObjectId);
            credited?.SummonComponent.OnCharacterSummoned(summon.SyncedObjectId, sp.countsTowardsSummonTotal);
            if (parent is not null) CarryOverToSummon(parent, summon, sp.carryover);
            if (sp.shouldAlert) summon.SetAlerted("Summoned");
            // The order matters: scattering and standing apart come before the search for a stack,
            // which goes by the summon's position. A stack given in the request skips both
            // standing apart and the search.
            if (sp.randomizePositionForCharacterShape) Scatter(summon);
            if (sp.onScaffoldStack is null) summon.StandApart();
            (sp.onScaffoldStack ?? StackBelow(summon))?.AddCharacterOnTop(summon, true);
            // An override for this index goes before the power shared by all.
            if ((sp.OverrideOf(i)?.ApplyPowerToSummon ?? sp.applyPowerToSummons) is { } power) ApplyPower(power, summon, credited, sp);
            pair?.AddChild(summon);
        }
        return ids;
    }

    /// Where no cell beside it is free. Nobody but a stack lets anybody down again.
    private ScaffoldStack? StackBelow(CharacterGo summon) =>
        _scene.LevelGo.ScaffoldStacks.GetStackAt(summon.GridSpacePosition) is { IsStanding: true } stack ? stack : null;

    /// Who summoned a dying character also gets what it turns into.
    private static CharacterGo? CreditedSummoner(CharacterGo? parent, SummonParams sp) => sp.origin.Origin == CharacterOrigin.Summon
        ? parent
        : parent?.FindSyncedObjectWithId<CharacterGo>(parent.SpawnChain.GetCharacterThatSummonedMe());

    /// <summary>
    /// Reuses the parent's squad only if it was set up with this definition and parent. On a
    /// conflict it logs and returns null, and the summons still come, but without a squad.
    /// </summary>
    private GeminiSquad? PickGeminiSquad(CharacterGo? parent, SummonParams sp)
    {
        if (sp.geminiSquad is not { } def || parent is null) return null;
        switch (parent.GetSquad())
        {
            case null:
                var made = new GeminiSquad(_scene.Director);
                made.Setup(def, parent);
                _scene.Director.RegisterNewSquad(made);
                return made;
            case GeminiSquad own when own.HasParentAndSetup(def, parent): return own;
            case GeminiSquad:
                Log.Characters?.Error($"{parent} is trying to create a new gemini squad, but is already part of a gemini squad!", parent);
                return null;
            default:
                Log.Characters?.Error($"{parent} is trying to create a new gemini squad, but is already part of another type of squad!", parent);
                return null;
        }
    }

    /// <summary>
    /// Loop starts over after the last id: with 3 ids, index 4 takes the second.
    /// </summary>
    private static CharacterTypeId GetSummonCharacter(SummonParams sp, int index) => sp.characterSelector switch
    {
        SummonDef.CharacterSelection.Random => sp.characterIds[Dice.Range(0, sp.characterIds.Length)],
        SummonDef.CharacterSelection.Loop => sp.characterIds[index % sp.characterIds.Length],
        _ => 0,
    };

    /// <summary>
    /// A drain multiplier of 0 is valid and kept; only a missing or negative one becomes 1.
    /// </summary>
    private static Entity BuildEntity(SummonParams sp, int index, CharacterTypeId type, Vector2 pos) => new()
    {
        type = type.ToString(), x = pos.X, y = pos.Y, mode = AiMode.LookForFight,
        altitude = sp.onScaffoldStack is null ? 0 : sp.altitude,      // at a tower's foot, however high the summoner stands
        healthDrainMultiplier = sp.OverrideOf(index)?.HealthDrainMultiplier is >= 0 and var drain ? drain : 1,
        damageSpawnedWith = sp.damageSpawnedWith,
        combatGroupName = sp.combatGroupName, encounterTag = sp.encounterTag, tags = sp.tags,
        isBoss = sp.isBoss, active = sp.activeInTiled, moveWhenSpawned = sp.moveWhenSpawned, stayInsideRadius = sp.stayInsideRadius,
    };

    private CharacterGo SummonCharacterInternal(Entity entity, CharacterGo? parent, SummonParams sp)
    {
        var team = GetSummonTeam(sp.sourceTeam, sp.teamSelector, new Vector2(entity.x, entity.y));
        // A hero team without a registered player also goes this way, since a hero needs an owner.
        // The entity is passed whole here, while the hero below takes only its type and position.
        if ((team & CombatMaths.TeamId.AllHeroes) == 0 || _scene.Registry.GetPlayer(team) is not { } owner)
            return _scene.SpawnEnemyCharacter(entity, Vector2.Zero, team, sp.origin, parent, true, sp.level!, sp.targetFinderShape, sp.timeEvolutionsAlive,
                sp.arrivalBehavior, sp.squad);

        // The level is cut to a whole number, so 7.5 becomes 7.
        return _scene.SpawnHeroCharacter(new ServerLevelScene.SpawnHeroCharacterParcel
        {
            owner = owner,
            typeId = NewCharacterAssets.CharacterTypeIdConverter(entity.type),
            baseLevel = (int)sp.level!.BaseLevel,
            specialAbilityLevel = parent is not null && sp.carryover.HasFlag(SummonDef.SummonCarryover.SpecialAbilityLevel)
                ? parent.Blackboard.SpecialAbilityLevel : 0,
            starRank = sp.level.StarRank,
            pos = new Vector2(entity.x, entity.y),
            passivesOverride = sp.carryover.HasFlag(SummonDef.SummonCarryover.Passives) ? parent?.Blackboard.Passives : null,
        });
    }

    /// <summary>
    /// The game mode may decide by place, so the team can be known only after the position is
    /// picked.
    /// </summary>
    private CombatMaths.TeamId GetSummonTeam(CombatMaths.TeamId sourceTeam, SummonDef.TeamMode teamMode, Vector2 summonPos) =>
        teamMode == SummonDef.TeamMode.SameTeam ? sourceTeam : _scene.GameMode.CalculateSummonTeam(sourceTeam, summonPos);

    /// <summary>
    /// With nobody credited, the power is applied at level 1 and for no team.
    /// </summary>
    private void ApplyPower(PowerDef power, CharacterGo summon, CharacterGo? credited, SummonParams sp) =>
        _scene.Combat.ResolvePower(new Combat.ResolvePowerParcel(Combat.PowerEffects.Everything)
        {
            Target = summon, Aim = AimResult.Create(summon, sp.pos, sp.dir, CatchArea.AimTarget), Power = power,
            Attacker = credited, AttackerLevel = credited?.Level ?? 1, AttackerTeam = credited?.Team ?? CombatMaths.TeamId.None,
        });
}
