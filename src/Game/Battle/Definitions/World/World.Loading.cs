/*
 * Loads the boosts and hero formations from the game's assets into World. LoadWorld rebuilds both:
 * LoadBoosts fills the list and the id map together, and the formations are parsed from their own
 * text. World.Use must have handed over the configuration before, since templates are expanded by
 * GetAllHeroIds. Both kinds of text go through Parse, which reports faults in single values and
 * throws on broken JSON.
 */
using System.Text.Json;

namespace Game.Battle;

public static partial class World
{
    public const string BoostsLabel = "World/Boosts", FormationsText = "World/formations";

    /// After each login: the heroes of its configuration decide which boosts there are.
    public static void LoadWorld()
    {
        EngineConsole.Info("[world] Loading world");
        // The map is kept between loads, unlike the list, so it must be emptied before LoadBoosts
        // fills it again; boosts of the former configuration would stay otherwise.
        BoostIdMap.Clear();
        BoostItems = LoadBoosts();

        LoadJsonTextResource(FormationsText, out FormationsRoot root);
        Formations = new Formations(root.Configurations ?? [], root.Patterns ?? []);
        if (Formations.Errors.Length > 0)
            EngineConsole.Error("[world] Errors parsing hero formation setup, some formations ignored:\n" + Formations.Errors);
    }

    /// <summary>
    /// A template yields one boost for each hero and is not added itself; with no heroes known it
    /// yields nothing.
    /// </summary>
    private static List<BoostDef> LoadBoosts()
    {
        var loaded = new List<BoostDef>();
        foreach (var file in Engine.Assets.Labelled(BoostsLabel))
        {
            using var text = Engine.Assets.LoadNow<TextAsset>(file);
            foreach (var boost in Parse<BoostItemsDef>(text.Result!.Text, BoostsLabel)?.Boosts ?? [])
                foreach (var item in boost.GenerateForAllHeroes ? GetAllHeroIds().Select(hero => ForHero(boost, hero)) : [boost])
                {
                    loaded.Add(item);
                    // With a repeated id the later boost wins in the map, while the list keeps
                    // both.
                    BoostIdMap[item.IdToMatchWithBoostAsset ?? ""] = item;
                }
        }
        return loaded;
    }

    /// <summary>
    /// Of the template's target only the team survives, SameTeam if it has no target; its other
    /// lists give way to the one hero. The effect and visuals are shared by all the copies, so they
    /// must not be changed for one hero. The id gets the hero as a suffix, which keeps the map's
    /// keys apart.
    /// </summary>
    internal static BoostDef ForHero(BoostDef template, Proto.CharacterTypeId hero) => new()
    {
        IdToMatchWithBoostAsset = $"{template.IdToMatchWithBoostAsset}_{hero}",
        OverrideName = template.OverrideName,
        OverrideDescription = template.OverrideDescription,
        OverrideTriggerText = template.OverrideTriggerText,
        Rarity = template.Rarity,
        Bias = template.Bias,
        Target = new BoostTargetDef { Team = (template.Target ?? new()).Team, CharactersAllowed = [hero] },
        Duration = template.Duration,
        Effect = template.Effect,
        NumTimesCanBeApplied = template.NumTimesCanBeApplied,
        Unique = template.Unique,
        DebugExcludeFromUse = template.DebugExcludeFromUse,
        IconAddress = template.IconAddress,
        UiBackground = template.UiBackground,
        CustomBackgroundAddress = template.CustomBackgroundAddress,
        TriggerVisuals = template.TriggerVisuals,
        AnalyticsExtras = template.AnalyticsExtras,
    };

    /// <summary>
    /// Never hands back null: a missing asset and a text that parses to nothing each throw their
    /// own exception.
    /// </summary>
    public static void LoadJsonTextResource<M>(string name, out M result) where M : class, new()
    {
        using var text = Engine.Assets.LoadNow<TextAsset>(name);
        if (text.Result is not { } asset) throw new FileNotFoundException($"Unable to load {name}. Is the bundle missing?");
        result = Parse<M>(asset.Text, name) ?? throw new InvalidDataException($"Failed to deserialize {name}");
    }

    /// A text that is no JSON ends the loading. What doesn't fit in one is reported, and left at its default.
    private static M? Parse<M>(string json, string name) where M : class, new()
    {
        var reader = new DefinitionReader(name);
        try
        {
            var read = reader.Parse<M>(json);
            foreach (var fault in reader.Faults) EngineConsole.Error(fault);
            return read;
        }
        catch (JsonException error) { throw new InvalidDataException(JsonTools.HandleJsonDeserializationException(name, json, error), error); }
    }
}
