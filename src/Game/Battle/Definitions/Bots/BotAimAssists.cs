using Proto;
using Proto.Config;
using Override = Proto.Config.BotGameplayPersonality.Types.AimAssistOverride;

namespace Game.Battle.Definitions;

/// The rules of aiming that a bot's personality has in place of those of its spells and heroes.
public sealed class BotAimAssists
{
    public readonly Dictionary<SpellTypeId, AimAssistDef[]> Spells = [];
    public readonly Dictionary<CharacterTypeId, AimAssistDef[]> Heroes = [];

    /// In the order in which they are tried.
    public readonly List<(Override.Types.OverridePattern Pattern, AimAssistDef[] Rules)> Patterns = [];

    /// Of several overrides for one thing the first counts.
    public BotAimAssists(BotGameplayPersonality personality)
    {
        foreach (var entry in personality.AimAssistOverrides)
        {
            var rules = entry.AimAssists.Select(rule => new AimAssistDef(rule)).ToArray();
            bool isNew = entry.AppliesToCase switch
            {
                Override.AppliesToOneofCase.SpellId => Spells.TryAdd(entry.SpellId, rules),
                Override.AppliesToOneofCase.HeroId => Heroes.TryAdd(entry.HeroId, rules),
                Override.AppliesToOneofCase.OverridePattern => AddPattern(entry.OverridePattern, rules),
                _ => true,
            };
            if (!isNew) Log.Bot?.Warning($"A bot's personality overrides the aim for {entry} twice; the first counts.");
        }
    }

    private bool AddPattern(Override.Types.OverridePattern pattern, AimAssistDef[] rules)
    {
        if (Patterns.Exists(known => known.Pattern.Equals(pattern))) return false;
        Patterns.Add((pattern, rules));
        return true;
    }
}
