using Game.Battle;
using Game.Client;
using Game.Floor;
using Proto.GameData.Perks;

namespace Game.Meta;

public sealed partial class HeroPassiveAbilityButton
{
    /// It has just become possible.
    public void Pop() => Transform.PunchScale(0.16f, 0.5f);
}

public sealed partial class InspectRandomPowerTriggerModal
{
    public InspectRandomPowerTriggerModal Setup(RandomPowerTriggerDef def)
    {
        _nameText.SetLocalizationReference(LocalizationGlobals.MetaGame(def.LocalizedName ?? ""));
        foreach (var power in def.AimedPowerDef?.Powers ?? [])
            _textContentParent.Add(StatsOutputTools.CreateStatsOutput(power, 1, 1, 1, false, false, null), false);
        return this;
    }
}

public sealed partial class LowPowerWarningModal
{
    public void Setup(Action onClickPlay)
    {
        _playButton.OnClick.RemoveAllListeners();
        _playButton.OnClick.AddListener(onClickPlay);
        _playButton.OnClick.AddListener(Close);
    }
}

public sealed partial class StatBonusesModal
{
    public void Setup(IList<Perk> perks) => _cardCollection.Fill(perks, CardCollection.CardSettings);
}
