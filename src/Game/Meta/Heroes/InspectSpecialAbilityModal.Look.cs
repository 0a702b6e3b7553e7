using Engine.Ui;
using Game.Floor;
using Game.Ui;
using static Game.Floor.LocalizationEntries;

namespace Game.Meta;

public sealed partial class InspectSpecialAbilityModal
{
    private const float PictureHeight = 150, StatsHeight = 236, StripHeight = 276;      // logical units

    private LocalizedTextLabel _nameText = null!, _descriptionText = null!, _upgradesLockedText = null!, _levelsUnlockedText = null!, _xpRewardText = null!;
    private AsyncImageLoader _specialIconImage = null!;
    private StatList _statsContentParent = null!;
    private UiRect _upgradeContentRoot = null!;
    private ScrollView _upgradesScrollRect = null!;
    private SceneObject _upgradesLockedRoot = null!;
    private ScalingButton _closeButton = null!, _upgradeButton = null!;
    private Label _upgradeCostText = null!;
    private readonly List<SpecialAbilityUpgradeBox> _upgradeBoxes = [];

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 14);
        _nameText = frame.Title;
        var head = frame.AddRoom("Head", PictureHeight);
        var picture = head.AddRect("Picture").Place(new Vector2(0, 0.5f), Vector2.Zero, new Vector2(132, PictureHeight))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _specialIconImage = picture.Object.Add<AsyncImageLoader>(loader => loader.Image = picture);
        _descriptionText = GameKit.Print(head, 29);
        _descriptionText.Rect.Fill(150, 0, 0, 0);
        (_descriptionText.Align, _descriptionText.SmallestSize) = (TextAlign.Left, 20);

        var plank = frame.AddRoom("Plank", StatsHeight);
        Kit.Frame(plank, "row").Rect.Fill(-8, -4, -8, 0);
        var scroll = Kit.Scroll(plank.AddRect("Inside").Fill(18, 14, 18, 12));
        _statsContentParent = StatList.Create(scroll.Content!);

        var strip = frame.AddRoom("Upgrades", StripHeight);
        _upgradesScrollRect = Kit.Strip(strip, 10);
        _upgradeContentRoot = _upgradesScrollRect.Content!;
        _upgradesLockedText = GameKit.Print(strip, 30, isSecond: true);
        _upgradesLockedRoot = _upgradesLockedText.Object;
        _levelsUnlockedText = frame.AddText(26, isSecond: true);

        _upgradeButton = frame.AddButton<ScalingButton>("go", 1, UI_UPGRADE);
        _upgradeButton.DimIfNotInteractable = false;
        var content = _upgradeButton.Face!.Content!;
        content.Object.GetInChildren<LocalizedTextLabel>()!.Rect.Fill(0, 40, 0, 0);
        _upgradeCostText = Kit.Text(content, "", 32);
        _upgradeCostText.Rect.Fill(0, 0, 0, 48);
        _xpRewardText = InspectHeroFullScreenModal.AddPrize(_upgradeButton, 128);
        _closeButton = frame.AddButton<ScalingButton>("neutral", 1, UI_CLOSE);
    }

    private void ShowUpgrades()
    {
        bool isMade = _upgradeLockState != UpgradeLockState.LockedHeroNotRolledOutYet;
        (_upgradesScrollRect.Object.ActiveSelf, _upgradesLockedRoot.ActiveSelf) = (isMade, !isMade);
        var reason = GetLockedText(out var args);
        if (!isMade)
        {
            _upgradesLockedText.SetLocalizationReference(reason, args);
            _levelsUnlockedText.Object.ActiveSelf = false;
            return;
        }
        while (_upgradeBoxes.Count < Upgrades.Length) _upgradeBoxes.Add(SpecialAbilityUpgradeBox.Create(_upgradeContentRoot));
        for (int i = 0; i < _upgradeBoxes.Count; i++)
        {
            _upgradeBoxes[i].Object.ActiveSelf = i < Upgrades.Length;
            if (i < Upgrades.Length) _upgradeBoxes[i].Setup(_hero, i + 1, _upgradeLockState == UpgradeLockState.Unlocked);
        }
        _levelsUnlockedText.Object.ActiveSelf = _upgradeLockState != UpgradeLockState.LockedNonOwnedViewMode;
        if (_upgradeLockState == UpgradeLockState.LockedRequirementsNotMet) _levelsUnlockedText.SetLocalizationReference(reason, args);
        else _levelsUnlockedText.SetLocalizationReference(UI_LEVELS_UNLOCKED, _hero.SpecialAbilityLevel, Upgrades.Length);
        _setScrollPos = true;
    }

    private void ShowButtons()
    {
        bool isOffered = _upgradeLockState is UpgradeLockState.LockedRequirementsNotMet or UpgradeLockState.Unlocked
            && !Rules.IsMaxHeroSpecialAbilityLevel(_hero.SpecialAbilityLevel, _hero.Id, true);
        (_upgradeButton.Object.ActiveSelf, _closeButton.Object.ActiveSelf) = (isOffered, !isOffered);
        _upgradeButton.OnClick.RemoveAllListeners();
        _closeButton.OnClick.RemoveAllListeners();
        if (!isOffered)
        {
            _closeButton.OnClick.AddListener(OnPressClose);
            return;
        }
        _upgradeButton.OnClick.AddListener(OnPressUpgrade);
        bool isUnlocked = _upgradeLockState == UpgradeLockState.Unlocked,
            hasCards = CardsOwned >= Rules.GetCardsRequiredForUpgradingHeroSpecialAbility(_hero.SpecialAbilityLevel);
        bool canPay = Rules.CanAffordHeroSpecialAbilityUpgrade(_hero);
        _upgradeButton.SetDimmedInactive(!isUnlocked || !hasCards || !canPay);
        _upgradeButton.SaysWhyNot = () => SayWhatIsMissing(isUnlocked);
        _upgradeButton.SetDimmed(!isUnlocked || !hasCards);      // where only gold is missing, the price says so
        _upgradeCostText.Text = _upgradeButton.Price = $"{Rules.GetGoldRequiredForUpgradingHeroSpecialAbility(_hero.SpecialAbilityLevel, _hero.Id)}  <sprite name=\"gold\"/>";
        _upgradeCostText.Color = canPay ? Color.White : Palette.TooDear;
        _xpRewardText.Transform.Parent!.Object.ActiveSelf = isUnlocked;
        _xpRewardText.SetLocalizationReference(LocalizationEntries.MENU_HERO_EXPERIENCE,
            Rules.CalcXpFromHeroSpecialAbilityUpgrade(_hero.Level, _hero.SpecialAbilityLevel));
    }

    private void SayWhatIsMissing(bool isUnlocked)
    {
        if (isUnlocked) TolvenarkFloatingTextManager.ShowToastText("missing_resources", MSG_NOT_ENOUGH_RESOURCES);
        else TolvenarkFloatingTextManager.ShowToastText("locked_power", GetLockedText(out var args), args ?? []);
    }

    protected override void Update()
    {
        base.Update();
        if (!_setScrollPos) return;
        _setScrollPos = false;
        float content = _upgradeContentRoot.Width, view = _upgradesScrollRect.Rect.Width;
        int level = _hero.SpecialAbilityLevel;
        float center = level <= 0 ? view / 2 : level >= Upgrades.Length ? content - view / 2 : (CenterOf(level - 1) + CenterOf(level)) / 2;
        _upgradesScrollRect.Offset = new Vector2(Math.Clamp(center - view / 2, 0, MathF.Max(0, content - view)), 0);
    }

    private float CenterOf(int box) => (box + 0.5f) * (SpecialAbilityUpgradeBox.Width + 10);

    private void Celebrate()
    {
        int done = _hero.SpecialAbilityLevel - 1;
        if (done >= 0 && done < _upgradeBoxes.Count) _upgradeBoxes[done].Transform.PunchScale(0.14f, 0.5f);
        _specialIconImage.Transform.PunchScale(0.25f, 0.5f);
        _upgradeButton.ReadPriceAnew(ButtonBase.CelebrationTime);
    }
}
