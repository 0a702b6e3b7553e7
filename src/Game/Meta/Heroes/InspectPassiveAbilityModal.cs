using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using static Game.Floor.LocalizationEntries;
using Hero = Proto.Player.Inventory.Types.Hero;

namespace Game.Meta;

/// One skill of a hero: what it does, what each rank brings, and what the next one takes.
[Dialog("Hero/InspectPassiveAbilityModal", TapOutsideToClose = true)]
public sealed partial class InspectPassiveAbilityModal : Modal
{
    private PassiveId _passiveId;
    private int _passiveIndex, _passiveLevel = -1;
    private Hero _hero = new();
    private CharacterAsset? _heroAsset;
    private bool _pendingCurrentLevelBgSet;

    private static Player Player => Rozaru.Player.Get()!;

    public static InspectPassiveAbilityModal Open() => UIModalService.Open<InspectPassiveAbilityModal>();

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        PreviousPassiveButton.OnClick.AddListener(() => ShowSlot(_passiveIndex - 1));
        NextPassiveButton.OnClick.AddListener(() => ShowSlot(_passiveIndex + 1));
    }

    private void ShowSlot(int slot)
    {
        var rules = Player.MetaGame!;
        Setup(slot, rules.GetPassiveLevel(_hero, slot), slot == 0 || rules.GetPassiveLevel(_hero, slot - 1) > 0, _hero);
    }

    public InspectPassiveAbilityModal Setup(int passiveIndex, int passiveLevel, bool previousPassiveHasBeenUnlocked, Hero hero)
    {
        var rules = Player.MetaGame!;
        CostParent.ActiveSelf = true;
        (_passiveIndex, _passiveLevel, _hero) = (passiveIndex, passiveLevel, hero);
        _passiveId = rules.GetPassiveAtIndex(hero.Id, passiveIndex);
        _heroAsset = NewCharacterAssets.Instance?.GetCharacterAsset(hero.Id, true);
        NextPassiveButton.Object.ActiveSelf = passiveIndex < (Player.MetaGameSetup?.PassiveRules?.PassivesPerHero ?? 0) - 1;
        PreviousPassiveButton.Object.ActiveSelf = passiveIndex > 0;
        LevelUpButton.OnClick.RemoveAllListeners();

        int unlockLevel = rules.GetPassiveHeroLevelUnlockRequirement(passiveIndex), levelCostToShow = 0;
        if (World.GetPassiveDef(_passiveId) is { } passive) levelCostToShow = Show(passive, unlockLevel, previousPassiveHasBeenUnlocked);
        bool isOpen = previousPassiveHasBeenUnlocked && hero.Level >= unlockLevel;
        bool canBuy = levelCostToShow > 0 && ShowCosts(levelCostToShow) && isOpen && IsOwned;
        LevelUpButton.SetDimmedInactive(!canBuy);
        if (canBuy) LevelUpButton.OnClick.AddListener(() => LevelUp(levelCostToShow));
        LevelUpButton.SaysWhyNot = levelCostToShow == 0 || !IsOwned ? null : () => SayWhatIsMissing(isOpen);
        return this;
    }

    /// Also a hero who is only looked at has skills to read about.
    private bool IsOwned => Player.Inventory?.FindHero(_hero.Id) is { StarRank: > 0 } && _hero.StarRank > 0;

    private void SayWhatIsMissing(bool isOpen)
    {
        if (isOpen) TolvenarkFloatingTextManager.ShowToastText("missing_essences", MSG_NOT_ENOUGH_RESOURCES);
        else UnlocksAtText.Transform.PunchScale(0.1f, 0.4f);      // there it stands
    }

    /// The rank that can be bought next; 0 at the top.
    private int Show(PassiveDef passive, int unlockLevel, bool previousPassiveHasBeenUnlocked)
    {
        int ranks = Player.MetaGame!.GetPassiveRankCount(passive);
        ShowIcons(passive);
        NameText.SetLocalizationReference(passive.LocalizedTitle);
        DescriptionText.SetLocalizationReference(passive.LocalizedDescription, InterpretDescriptionString(passive, Math.Max(1, _passiveLevel)));
        UnlocksAtText.SetLocalizationReference(EMPTY);
        ShowRanks(passive, ranks);

        if (_passiveLevel > 0)
        {
            RankText.SetLocalizationReference(UI_RANK_NUMBER, _passiveLevel);
            LevelUpTitleText.SetLocalizationReference(UI_RANK_UP_COST);
            bool isTop = _passiveLevel >= ranks;
            LevelUpButtonText.SetLocalizationReference(isTop ? UI_MAX_RANK : UI_RANK_UP);
            CostParent.ActiveSelf = !isTop;
            return isTop ? 0 : _passiveLevel + 1;
        }
        RankText.SetLocalizationReference(EMPTY);
        LevelUpButtonText.SetLocalizationReference(UI_ACTIVATE_SKILL);
        LevelUpTitleText.SetLocalizationReference(UI_ACTIVATION_COST);
        if (_hero.Level < unlockLevel) UnlocksAtText.SetLocalizationReference(UI_UNLOCKS_AT_HERO_LEVEL, unlockLevel);
        else if (!previousPassiveHasBeenUnlocked) UnlocksAtText.SetLocalizationReference(UI_ACTIVATE_PREVIOUS_SKILL);
        else return 1;
        CostParent.ActiveSelf = false;
        return 1;
    }

    private void LevelUp(int rank)
    {
        AudioWrapper.Instance?.PostEvent("play_ui_progress_skill_levelup");
        InputEnabled = false;
        Ask.Backend(Player.APIClient.Queue(Operations.PassiveLevelUp, new() { HeroId = _hero.Id, NewLevel = rank, PassiveId = _passiveId }),
            HandleRequestEndSuccess, failed: HandleRequestEndFailure);
    }

    private void HandleRequestEndSuccess(LevelUpPassiveResponse reply)
    {
        if (!this.Exists()) return;
        InputEnabled = true;
        Setup(_passiveIndex, reply.NewLevel, true, reply.Hero ?? Player.Inventory.FindHero(_hero.Id) ?? _hero);
        Celebrate();
    }

    private void HandleRequestEndFailure()
    {
        if (this.Exists()) InputEnabled = true;
    }
}
