/*
 * Fills the modal from a random power trigger: its localized name, then one stats output for each
 * aimed power. It returns itself for chaining.
 */
using Game.Battle;
using Game.Client;
using Game.Floor;

namespace Game.Meta;

public sealed partial class InspectRandomPowerTriggerModal
{
    public InspectRandomPowerTriggerModal Setup(RandomPowerTriggerDef def)
    {
        _nameText.SetLocalizationReference(LocalizationGlobals.MetaGame(def.LocalizedName ?? ""));
        // Without an aimed power the loop runs over an empty list, so only the name is set.
        foreach (var power in def.AimedPowerDef?.Powers ?? [])
            _textContentParent.Add(StatsOutputTools.CreateStatsOutput(power, 1, 1, 1, false, false, null), false);
        return this;
    }
}
