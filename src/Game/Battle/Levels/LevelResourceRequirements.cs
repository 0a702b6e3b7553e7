/*
 * Fills a LevelResourceSet by following definitions from a starting point: a live scene, a
 * dungeon's rooms, or a single character, spell, passive or boost. Characters lead to those they
 * evolve into, powers to summons and spells, and summons to further powers. What is found ends up
 * in AddCharacter and AddVfxPath, where counts add up. The static _path is shared with the summon
 * counting, so scrapes must not run in parallel, and each Enter that gives true needs its Leave.
 */
using Game.Floor;
using Proto.GameData.Dungeons;
using Proto;
using static Game.Battle.BoostTriggerVisualsDef;

namespace Game.Battle;

/// Works out which characters and effects a battle may need. Definitions may lead to each other in circles.
public static partial class LevelResourceRequirements
{
    /// <summary>
    /// A fixed estimate for visuals that fire at each character, used in place of the real number
    /// of characters.
    /// </summary>
    private const int ShotsAtEachCharacter = 5;

    /// The definitions that are being followed now.
    private static readonly HashSet<object> _path = [];

    public static void ScrapeLevelForResourceRequirements(ILevelScene scene, LevelResourceSet set)
    {
        foreach (var player in scene.Registry.AllPlayers) ScrapePlayerForResourceRequirements(player, set);
        foreach (var character in scene.Registry.AllCharacters) ScrapeCharacterForResourceRequirements(character.TypeId, character.VisualVariant, set, 1);
        // Summons are added up over the whole scene first, so each summoned type is scraped once
        // with its total.
        CollectAllSummons(scene, out var summons);
        Add(summons, set);
    }

    public static void ScrapePlayerForResourceRequirements(PlayerGo player, LevelResourceSet set)
    {
        foreach (var spell in player.GetSpells()) ScrapeSpellForResourceRequirements(spell.Def.Id, set);
        // A spell that is in both lists is scraped twice, which raises the counts of its effects.
        foreach (var spell in player.PlayerSpells.Spells) ScrapeSpellForResourceRequirements(spell.PlayerSpell.Spell, set);
    }

    public static void ScrapeCharacterForResourceRequirements(CharacterTypeId charId, string variant, LevelResourceSet set, int characterCount)
    {
        // Comes before the asset lookup, so the character is in the set even if no asset is found
        // for it.
        set.AddCharacter(charId, variant);
        if (NewCharacterAssets.Instance?.GetCharacterAsset(charId, true) is not { } asset) return;
        foreach (var path in asset.UsedVfxPaths) set.AddVfxPath(path, characterCount);
        // Ends the chain where nothing evolves, where the next id is 0, or where the evolution
        // comes back to a definition that is being followed.
        if (asset.Def.EvolveOnDeath is not { CharacterId: not 0 and var next } evolution || !Enter(asset.Def)) return;
        // Counts multiply along the chain: 2 characters that each leave 3 behind need effects for
        // 6 of the next. A SpawnCount of 0 is taken as 1.
        ScrapeCharacterForResourceRequirements(next, variant, set, characterCount * Math.Max(evolution.SpawnCount, 1));
        Leave(asset.Def);
    }

    public static void ScrapeCharacterAndSummonsForResourceRequirements(CharacterTypeId charId, string variant, LevelResourceSet set, int characterCount)
    {
        // Without a definition nothing is added, not even the character itself, unlike in the
        // method that is called last here.
        if (NewCharacterAssets.Instance?.GetCharacterDef(charId, "") is not { } def) return;
        var summons = new Dictionary<CharacterTypeId, int>();
        CollectAllSummons(def, summons);
        Add(summons, set);
        ScrapeCharacterForResourceRequirements(charId, variant, set, characterCount);
    }

    public static void ScrapeSpellForResourceRequirements(SpellTypeId spell, LevelResourceSet set)
    {
        // An unknown spell ends here in silence, before the summon counting could warn of it.
        if (NewCharacterAssets.Instance?.GetSpellAsset(spell) is null) return;
        // Two walks over the same spells: this one for effects, the next for summons. The first
        // has left all its definitions before the second enters any.
        AddEffectsOf(spell, set);
        var summons = new Dictionary<CharacterTypeId, int>();
        CollectAllSummons(spell, summons);
        Add(summons, set);
    }

    /// Also those of the spells that it casts in its turn.
    private static void AddEffectsOf(SpellTypeId spell, LevelResourceSet set)
    {
        if (NewCharacterAssets.Instance?.GetSpellAsset(spell) is not { } asset || !Enter(asset)) return;
        foreach (var path in asset.UsedVfxPaths) set.AddVfxPath(path, 1);
        // The pattern passes over null powers as well as those that cast nothing.
        foreach (var power in asset.Def.GetAllPowerDefs())
            if (power is { SpellId: not 0 and var next }) AddEffectsOf(next, set);
        Leave(asset);
    }

    public static void ScrapePowerForResourceRequirements(PowerDef power, int count, LevelResourceSet set)
    {
        // A power can come back to itself through a summon whose ApplyPowerToSummons leads to it
        // again.
        if (!Enter(power)) return;
        if (power.SideEffectParams is { } own) ScrapeSideEffectParamsForResourceRequirements(own, count, set);
        foreach (var sideEffect in power.SideEffects ?? [])
            if (sideEffect.SideEffectParams is { } further) ScrapeSideEffectParamsForResourceRequirements(further, count, set);
        if (power.Summon is { } summon) ScrapeSummonDefForResourceRequirements(summon, count, set);
        if (power.SpellId != 0) ScrapeSpellForResourceRequirements(power.SpellId, set);
        Leave(power);
    }

    public static void ScrapeSideEffectParamsForResourceRequirements(SideEffectParamsDef sideEffect, int count, LevelResourceSet set)
    {
        if (sideEffect.Summon is { } summon) ScrapeSummonDefForResourceRequirements(summon, count, set);
    }

    public static void ScrapeSummonDefForResourceRequirements(SummonDef summonDef, int count, LevelResourceSet set)
    {
        // A count of 0 is taken as 1: a summon of 3 gives 3 for a count of 0 or 1, and 6 for a
        // count of 2.
        if (summonDef.CharacterId != 0) ScrapeCharacterForResourceRequirements(summonDef.CharacterId, "", set, summonDef.Count * Math.Max(count, 1));
        if (summonDef.ApplyPowerToSummons is { } toAll) ScrapePowerForResourceRequirements(toAll, count, set);
        foreach (var change in summonDef.Overrides ?? [])
            if (change.ApplyPowerToSummon is { } toOne) ScrapePowerForResourceRequirements(toOne, count, set);
    }

    public static void ScrapePassiveForResourceRequirements(PassiveDef passive, int count, LevelResourceSet set)
    {
        foreach (var power in passive.PowerDefs ?? []) ScrapePowerForResourceRequirements(power, count, set);
        foreach (var statBonus in passive.StatBonuses ?? []) ScrapeStatBonusForResourceRequirements(statBonus, count, set);
        // The passive's own effects are entered with 1 whatever the count, which goes on to its
        // powers and stat bonuses only.
        AddEffect(passive.Vfx, 1, set);
        foreach (var effect in passive.VfxToPlay ?? []) AddEffect(effect.Vfx, 1, set);
    }

    public static void ScrapeStatBonusForResourceRequirements(StatBonusDef statBonus, int count, LevelResourceSet set)
    {
        foreach (var power in statBonus.OnCriticalHitPower) ScrapePowerForResourceRequirements(power, count, set);
        foreach (var trigger in statBonus.RandomPowerTriggers)
            foreach (var power in trigger.AimedPowerDef?.Powers ?? [])
                ScrapePowerForResourceRequirements(power, count, set);
    }

    public static void ScrapeBoostInstanceForResourceRequirements(BoostInstance boostInstance, LevelResourceSet set)
    {
        // Without game data the boosts cannot be resolved, and nothing is added.
        if (Rozaru.GameData.Get()?.BoostTools is not { } tools) return;
        foreach (var raw in tools.GetBoostsForBoostInstance(boostInstance))
        {
            if (!World.GetBoostDef(raw.ReadableId, out var found) || found is not { } boost) continue;
            // Passes 0 because the boost gives no number of its own; where a summon follows, it is
            // raised to 1.
            if (boost.Effect?.Passive is { } passive) ScrapePassiveForResourceRequirements(passive, 0, set);
            if (boost.Effect?.Power is { } power) ScrapePowerForResourceRequirements(power, 0, set);
            if (boost.Effect?.StatBonus is { } statBonus) ScrapeStatBonusForResourceRequirements(statBonus, 0, set);
            if (boost.TriggerVisuals is { } visuals) ScrapeBoostSelectedVisualsForResourceRequirements(visuals, set);
        }
    }

    public static void ScrapeBoostSelectedVisualsForResourceRequirements(BoostTriggerVisualsDef visuals, LevelResourceSet set)
    {
        if (visuals is { Display: DisplayType.FireProjectile, ProjectileToFire: { } projectile })
        {
            // With 0, AddVfxPath enters a new path with 1 and leaves a known one unchanged, so
            // these visuals add no more than the first copy.
            int count = visuals.Target == TargetType.EachCharacter ? ShotsAtEachCharacter : 0;
            AddEffect(projectile.Effect, count, set);
            AddEffect(projectile.HitEffect?.Vfx ?? default, count, set);
        }
        else if (visuals.Display == DisplayType.TriggerVfx) AddEffect(visuals.VfxToTrigger?.Vfx ?? default, 0, set);
    }

    public static void ScrapeDungeonForResourceRequirements(Dungeon dungeon, RoomEnumerator roomEnumerator, EnemyTypeResolver enemyResolver,
        LevelResourceSet set)
    {
        // Takes in each room that could still be visited, so the set may hold more than the
        // players will meet. Rooms that are missing or have no enemy layout are passed over.
        foreach (var pointer in roomEnumerator.GetAllRoomsCouldBeVisited())
        {
            if (pointer.GetRoom(dungeon)?.EnemyLayout is not { } layout) continue;
            ScrapeEnemies(layout, enemyResolver, set);
            foreach (var scaffold in layout.Scaffolds)
                if (scaffold.CharacterType != 0) ScrapeCharacterAndSummonsForResourceRequirements(scaffold.CharacterType, "", set, 1);
        }
    }

    private static void ScrapeEnemies(EnemyLayout layout, EnemyTypeResolver enemyResolver, LevelResourceSet set)
    {
        // Each entry counts as one character, so four entries of a type raise the counts of its
        // effects four times. Entries that resolve to 0 are left out.
        foreach (var entry in layout.Entries)
            if (enemyResolver.Resolve(entry) is var type && type != 0) ScrapeCharacterAndSummonsForResourceRequirements(type, "", set, 1);
    }

    private static void Add(Dictionary<CharacterTypeId, int> summons, LevelResourceSet set)
    {
        // The dictionary knows types but no variants, so summons are entered with an empty
        // variant.
        foreach (var (character, count) in summons) ScrapeCharacterForResourceRequirements(character, "", set, count);
    }

    private static void AddEffect(VfxRefDef effect, int count, LevelResourceSet set)
    {
        // Callers pass a default reference where an effect is missing, and the test drops it here.
        if (effect.IsSet) set.AddVfxPath(effect.Path!, count);
    }

    /// False where a circle closes.
    private static bool Enter(object definition) => _path.Add(definition);
    /// <summary>
    /// Call it only after Enter gave true. Otherwise it would remove the mark of an outer call, and
    /// the circle would go round again.
    /// </summary>
    private static void Leave(object definition) => _path.Remove(definition);
}
