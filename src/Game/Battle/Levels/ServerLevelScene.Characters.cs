/*
 * Builds the characters of a battle on the server and decides what becomes of their bodies. For
 * players, CreatePlayerHeroes goes through SpawnTeam, which turns each loadout slot into a parcel
 * for SpawnHeroCharacter; enemies come through SpawnEnemyCharacter. Both spawn methods add the
 * networked object first, set it up, apply bonuses, and only then rebuild the special ability,
 * cache the initial stats and tell the resurrection tracker. DestroyCharacter is the way out, by
 * destruction or by putting the body to sleep.
 */
using Game.Backend;
using Game.Floor;
using Proto.Level.Battle;
using Proto.Player;
using Proto;

namespace Game.Battle;

/// Brings heroes and enemies into the battle, and takes them out of it.
public sealed partial class ServerLevelScene
{
    private const int MostHeroes = 5;

    public sealed class SpawnHeroCharacterParcel
    {
        public required PlayerGo owner;
        public CharacterTypeId typeId;
        public float baseLevel;
        public int specialAbilityLevel, starRank;
        public Vector2 pos;
        public int altitude;
        public bool isLeader;
        /// <summary>
        /// Null means the passives owned in the inventory; an empty list means none at all.
        /// </summary>
        public List<Inventory.Types.Passive>? passivesOverride;
        public List<StatBonusRef>? statBonuses;
    }

    public void CreatePlayerHeroes(PlayerGo player, Loadout? loadout)
    {
        // A running smoke test brings its own loadout, which replaces the player's.
        if (Rozaru.SmokeTest.IsReady()) loadout = Rozaru.SmokeTest.Get()!.GetLoadout();
        SpawnTeam(player, loadout, out _);
        // Comes after the whole team is spawned, since it is given the complete group; hero stats
        // are cached for analytics after that.
        _passiveBonuses.OnControlGroupCreated(player.ControlledCharacters);
        foreach (var character in player.ControlledCharacters) character.Analytics.CacheHeroStats();
    }

    /// <summary>
    /// The list is set before the early return, so the caller gets an empty one, not null, when
    /// there is no loadout.
    /// </summary>
    public void SpawnTeam(PlayerGo owner, Loadout? loadout, out List<CharacterGo> heroes)
    {
        heroes = [];
        if (loadout is null || loadout.Heroes.Count == 0) return;

        var statBonuses = GameMode.ActivePerks.Where(perk => perk.PlayerStatBonus is not null).Select(perk => new StatBonusRef(perk.PlayerStatBonus)).ToList();
        // The limit counts slots, not heroes: with six slots and the first one empty, slots two to
        // five give four heroes and the sixth is ignored.
        for (int i = 0; i < loadout.Heroes.Count && i < MostHeroes; i++)
        {
            if (loadout.Heroes[i].HeroId is var id && id == 0) continue;
            // A hero missing from the inventory is still spawned, from a blank record;
            // SpawnHeroCharacter raises a base level below 1 to 1.
            var hero = owner.Inventory!.Heroes.FirstOrDefault(known => known.Id == id) ?? new Inventory.Types.Hero();
            heroes.Add(SpawnHeroCharacter(new SpawnHeroCharacterParcel
            {
                owner = owner, typeId = id, baseLevel = hero.Level, specialAbilityLevel = hero.SpecialAbilityLevel, starRank = hero.StarRank,
                statBonuses = statBonuses,
            }));
        }
        if (heroes.Count > 0) Log.Characters?.Log($"Spawning heroes from player battle loadout for player SID {owner.SyncedObjectId}");
    }

    public CharacterGo SpawnHeroCharacter(SpawnHeroCharacterParcel parcel)
    {
        var owner = parcel.owner;
        var inventoryHero = owner.Inventory!.Heroes.FirstOrDefault(known => known.Id == parcel.typeId);
        var character = Add<CharacterServerGo>(SyncedObjectTypes.Type.Character, owner.ClientId);
        // Level 0 is passed in, so the result is the rarity's addition alone: 2 for Rare, 4 for
        // Epic, otherwise 0. A hero without a definition counts as Common.
        var level = new CharacterLevel
        {
            BaseLevel = MathF.Max(1, parcel.baseLevel),
            AddFromRarity = GetRarityCorrectedHeroLevel(World.GetHeroDef(parcel.typeId)?.Rarity ?? Rarity.Common, 0),
            AddFromUnlockHeroBoost = owner.Inventory!.GetUnlockHeroBoost(parcel.typeId)?.LevelsBoosted ?? 0,
            StarRank = parcel.starRank,
        };
        var facing = GameMode.GetTeamDirectionVector(owner.Team);
        character.Setup(owner.SyncedObjectId, parcel.typeId, "", owner.Team, CharacterOriginStructure.FromHero(), null, level, parcel.pos.X, parcel.pos.Y,
            parcel.altitude, MathTools.AngleTowardsX(facing) * Maths.Rad2Deg, parcel.isLeader, 1, TargetFinder.Shape.Elliptical, default, false, 0, 0);

        var passives = parcel.passivesOverride ?? inventoryHero?.PassivesOwned.ToList();
        if (inventoryHero is not null) character.SetVisualVariantSkin(inventoryHero.VisualVariantSkin);
        character.Blackboard.SpecialAbilityLevel = character.Blackboard.LearntSpecialAbilityLevel = parcel.specialAbilityLevel;
        if (passives is { Count: > 0 }) character.AssignPassives(passives);
        foreach (var bonus in parcel.statBonuses ?? [])
            character.StatBonusComponent.ApplyStatBonus(bonus, StatBonusComponent.StatBonusTags.Perks, false, 1);

        // Needs the ability level, passives and perk bonuses set above; the stats cached next are
        // then those of the finished hero, before the arrival behaviour starts.
        character.RebuildSpecialAbility();
        character.CacheInitialStats();
        character.BeginWithBonuses();
        character.TriggerArrivalBehaviour("spawn hero");
        _passiveBonuses.OnCharacterCreated(character);
        GameMode.Resurrections.OnCharacterSpawned(character);
        return character;
    }

    public CharacterGo SpawnEnemyCharacter(Entity entityData, Vector2 spawnOffset, CombatMaths.TeamId team, CharacterOriginStructure origin,
        CharacterGo? parentCharacter, bool triggerSpawnEvent, CharacterLevel characterLevel, TargetFinder.Shape targetFinderShape, float timeEvolutionsAlive,
        Blackboard.ArrivalBehaviourType arrivalBehaviour, ISquad? ownedBySquad)
    {
        var character = Add<CharacterServerGo>(SyncedObjectTypes.Type.Character, ClientId.Nobody);
        character.SetupEnemy(entityData, spawnOffset, team, origin, parentCharacter, characterLevel, targetFinderShape, timeEvolutionsAlive, arrivalBehaviour,
            ownedBySquad);
        // Must stay ahead of CacheInitialStats, so that the game mode's bonus is part of the
        // initial stats.
        if (GameMode.GetGameModeStatBonusDef(entityData) is { } bonus && !bonus.IsEmpty())
            character.ApplyPassiveStatBonus(bonus, StatBonusComponent.StatBonusCondition.Always, true);
        character.RebuildSpecialAbility();
        character.CacheInitialStats();
        // Joined before the spawn event is raised, so its handlers find the enemy already in its
        // group.
        if (entityData.combatGroupName is { Length: > 0 } group) JoinCombatGroup(group, character);
        if (triggerSpawnEvent) _gameplayEvents.TriggerOnCharacterSpawned(character);
        GameMode.Resurrections.OnCharacterSpawned(character);
        return character;
    }

    /// <summary>
    /// The first member creates the group. The dictionary finds it by name and the list keeps the
    /// order of creation, so a group must be added to both.
    /// </summary>
    private void JoinCombatGroup(string name, CharacterGo character)
    {
        if (!_combatGroups.TryGetValue(name, out var group))
        {
            _combatGroups.Add(name, group = new CombatGroup(name));
            _combatGroupOrder.Add(group);
        }
        group.AddMember(character);
    }

    /// Bodies that may rise again stay, asleep.
    public void DestroyCharacter(CharacterGo target, bool forceRemove)
    {
        // With forceRemove the body goes whatever the rest says. Otherwise all three must agree: a
        // body marked DestroyOnDeath that can still resurrect is only made inactive.
        bool destroy = forceRemove
            || (target.Blackboard.DestroyOnDeath && !GameMode.Resurrections.CharacterCanResurrect(target) && !DebugGlobals.PreserveDeadCharacters);
        // Cleaning comes first, while the object is still there, and is told which of the two ends
        // follows.
        target.CleanBeforeDestroy(destroy);
        if (destroy) target.Object.Destroy();
        else target.Object.ActiveSelf = false;
    }

    /// <summary>
    /// Adds a fixed number of levels by rarity: level 10 becomes 12 for Rare and 14 for Epic, and
    /// stays 10 for the others.
    /// </summary>
    public static int GetRarityCorrectedHeroLevel(Rarity rarity, int level) => rarity switch
    {
        Rarity.Rare => level + 2,
        Rarity.Epic => level + 4,
        _ => level,
    };
}
