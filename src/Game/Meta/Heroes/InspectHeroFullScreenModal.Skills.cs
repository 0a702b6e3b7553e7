using Engine.Ui;
using Game.Client;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// The special power and the passive skills. Each opens a page of its own, as do his story and his looks.
public sealed partial class InspectHeroFullScreenModal
{
    private readonly List<HeroPassiveAbilityButton> _passiveButtons = [];
    private SpecialAbilityButton _specialAbilityButton = null!;

    private void BuildSkills(UiRect panel)
    {
        _specialAbilityButton = SpecialAbilityButton.Create(panel.AddRect("Power").Top(118, 152, Inner));
        var row = panel.AddRect("Skills").Top(98, 278, Inner);
        row.Object.Add<Row>(made => made.Spacing = new Vector2(8, 0));
        TutorialUiElement.Mark(row.Object, Proto.UIElementId.ElementInspectheroPassives);
        int slots = Player?.MetaGameSetup?.PassiveRules?.PassivesPerHero ?? 0;
        for (int i = 0; i < slots; i++) _passiveButtons.Add(HeroPassiveAbilityButton.Create(row, ShowSkill));
    }

    private void SetupSkills()
    {
        _specialAbilityButton.Setup(_inspectedHero,
            () => InspectSpecialAbilityModal.Open().Setup(_inspectedHero, StatBonusTools.GetStatBonuses(_inspectedHero.PassivesOwned), _inspectViewMode));
        if (Rules is not { } rules) return;
        for (int i = 0; i < _passiveButtons.Count; i++)
            _passiveButtons[i].Setup(rules.GetPassiveAtIndex(_inspectedHero.Id, i), rules.GetPassiveLevel(_inspectedHero, i), IsLearned(i - 1), i,
                _inspectedHero.Level, _inspectedHeroWorldDef?.ElementalType ?? ElementalType.Neutral);
    }

    /// There is none before the first.
    private bool IsLearned(int slot) => slot < 0 || Rules?.GetPassiveLevel(_inspectedHero, slot) > 0;

    private void ShowSkill(HeroPassiveAbilityButton skill) =>
        InspectPassiveAbilityModal.Open()
            .Setup(skill.PassiveIndex, Rules?.GetPassiveLevel(_inspectedHero, skill.PassiveIndex) ?? 0, IsLearned(skill.PassiveIndex - 1), _inspectedHero);

    private void ShowStory()
    {
        if (MetaGameTools.GetHeroBackstory(_inspectedHero.Id) is { } story) HeroBackstoryModal.Open().Setup(story);
    }

    private void ShowLooks() => SelectHeroSkinModal.Open().Setup(_inspectedHero);
}
