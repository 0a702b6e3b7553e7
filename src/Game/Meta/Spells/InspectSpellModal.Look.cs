using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using static Game.Floor.LocalizationEntries;
using static Game.Client.StatsOutputTools;
using StatType = Game.Client.StatsOutputTools.StatsOutputData.StatType;

namespace Game.Meta;

public sealed partial class InspectSpellModal
{
    private const float HeadHeight = 250, RowHeight = 46;      // logical units

    private ScalingButton UncollectedCloseButton = null!, UpgradeButton = null!, PreviousSpellButton = null!, NextSpellButton = null!;
    private SceneObject UncollectedOverlay = null!, UnlockBoostParent = null!;
    private CardsPanelCard PortraitCard = null!;
    private new LocalizedTextLabel Name = null!;
    private LocalizedTextLabel Description = null!, Rarity = null!, Power = null!, GainedXpText = null!, UnlockBoostText = null!;
    private Label UpgradeCostText = null!, _costText = null!, _costSign = null!;
    private ClockTimer UnlockBoostTimer = null!;
    private LevelOfCardBar _cards = null!;

    // One value each, in the order in which they are shown
    private LocalizedTextLabel DamageText = null!, DamageTypeText = null!, DpsText = null!, HealingText = null!, HpsText = null!, TargetText = null!,
        ConeAngleText = null!, TargetCapText = null!,
        RadiusText = null!, KnockbackText = null!, DurationText = null!, EffectText = null!, SummonCountText = null!, SummonLevelText = null!,
        SummonDurationText = null!, ChargeGainText = null!, ArmorText = null!;
    private Label DamageUpgradeText = null!, DpsUpgradeText = null!, HealingUpgradeText = null!, HpsUpgradeText = null!, DurationUpgradeText = null!,
        SideEffectUpgradeText = null!,
        SummonLevelUpgradeText = null!, ChargeGainUpgradeText = null!, ArmorUpgradeText = null!;

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true, width: 700);
        frame.Body.Spacing = new Vector2(0, 12);
        Name = frame.Title;
        BuildHead(frame);

        var table = frame.AddAbove(frame.Transform.AddRect("Stats")
            .Object.Add<Column>(column => (column.Spacing, column.Padding) = (new Vector2(0, 2), new Vector4(18, 12, 18, 12)))).Transform;
        var plank = Kit.Frame(table, "row");
        plank.Object.Add<LayoutElement>(element => element.IsIgnored = true);
        plank.Rect.Fill(-8, 0, -8, 0);
        (DamageText, DamageUpgradeText) = AddRow(table, StatType.Damage);
        (DamageTypeText, _) = AddRow(table, StatType.DamageType);
        (DpsText, DpsUpgradeText) = AddRow(table, StatType.Dps);
        (HealingText, HealingUpgradeText) = AddRow(table, StatType.Healing);
        (HpsText, HpsUpgradeText) = AddRow(table, StatType.Hps);
        (TargetText, _) = AddRow(table, StatType.Target);
        (ConeAngleText, _) = AddRow(table, StatType.Angle);
        (TargetCapText, _) = AddRow(table, StatType.Targets);
        (RadiusText, _) = AddRow(table, StatType.Radius);
        (KnockbackText, _) = AddRow(table, StatType.KnockBackDist);
        (DurationText, DurationUpgradeText) = AddRow(table, StatType.Duration);
        (EffectText, SideEffectUpgradeText) = AddRow(table, StatType.SideEffect);
        (SummonCountText, _) = AddRow(table, StatType.SummonCount);
        (SummonLevelText, SummonLevelUpgradeText) = AddRow(table, StatType.SummonLevel);
        (SummonDurationText, _) = AddRow(table, StatType.SummonDuration);
        (ChargeGainText, ChargeGainUpgradeText) = AddRow(table, StatType.ChargeGain);
        (ArmorText, ArmorUpgradeText) = AddRow(table, StatType.Armor);

        (_costText, _costSign) = AddRow(table, LocalizationEntries.SPELL_COSTS);
        (_costSign.Text, _costSign.Align) = ("<sprite name=\"mana\"/>", TextAlign.Left);

        BuildSwap(frame);
        _alongButton = frame.AddButton<ScalingButton>("neutral", 0.92f, LocalizationEntries.SPELL_TAKE_ALONG);
        _alongText = _alongButton.Object.GetInChildren<LocalizedTextLabel>()!;
        _alongText.Wraps = false;
        _alongButton.OnClick.AddListener(OnAlongPressed);
        UpgradeButton = frame.AddButton<ScalingButton>("go", 1, UI_LEVEL_UP);
        var content = UpgradeButton.Face!.Content!;
        content.Object.GetInChildren<LocalizedTextLabel>()!.Rect.Fill(0, 40, 0, 0);
        UpgradeCostText = Kit.Text(content, "", 32);
        UpgradeCostText.Rect.Fill(0, 0, 0, 48);
        (UpgradeCostText.Wraps, UpgradeCostText.SmallestSize) = (false, 20);
        GainedXpText = InspectHeroFullScreenModal.AddPrize(UpgradeButton, 128);
        UncollectedCloseButton = frame.AddButton<ScalingButton>("neutral", 1, UI_CLOSE);
        UncollectedCloseButton.OnClick.AddListener(OnClosePressed);
        BuildAlongNote(frame);
    }

    private void BuildHead(DialogFrame frame)
    {
        var head = frame.AddRoom("Head", HeadHeight);
        PortraitCard = Engine.Assets.LoadNow<Template>("Cards/SpellCard").Result!.Instantiate<CardsPanelCard>(head);
        PortraitCard.Transform.Find("Card/Level")!.Object.Get<LocalizedTextLabel>()!.Size = 38;
        PortraitCard.Rect.Place(new Vector2(0, 1), new Vector2(46, 0), PortraitCard.Rect.SizeDelta);
        _cards = LevelOfCardBar.Create(head, 26);
        _cards.Rect.Place(Vector2.Zero, new Vector2(36, 0), new Vector2(200, 42));
        var shade = Kit.Picture(PortraitCard.Transform, "lock");
        UncollectedOverlay = shade.Object;

        var words = head.AddRect("Words").Fill(264, 0, 40, 0);
        Rarity = Line(words, 28, 6, isSecond: true);
        var power = words.AddRect("Power").Top(44, 44);
        var sign = Kit.Picture(power, "role-magic", 0.5f);      // the team's counts heroes only
        sign.Rect.Place(new Vector2(0, 0.5f), Vector2.Zero, sign.Rect.Size);
        Power = GameKit.Print(power, 36);
        Power.Rect.Fill(50, 0, 0, 0);
        Power.Align = TextAlign.Left;
        Description = GameKit.Print(words, 28);
        Description.Rect.Fill(0, 0, 0, 96);
        (Description.Align, Description.Anchor, Description.SmallestSize) = (TextAlign.Left, TextAnchor.Top, 25);

        PreviousSpellButton = AddArrow(head, 0);
        NextSpellButton = AddArrow(head, 1);

        var boost = frame.AddRoom("Boost", 60);
        UnlockBoostParent = boost.Object;
        UnlockBoostText = GameKit.Print(boost, 28);
        UnlockBoostText.Rect.Fill(0, 0, 320, 0);
        UnlockBoostTimer = ClockTimer.Create(boost, 52);
        UnlockBoostTimer.Rect.Place(new Vector2(1, 0.5f), Vector2.Zero, new Vector2(280, 52));
    }

    private static LocalizedTextLabel Line(UiRect words, float size, float below, bool isSecond)
    {
        var line = GameKit.Print(words, size, isSecond: isSecond);
        line.Rect.Top(36, below);
        line.Align = TextAlign.Left;
        return line;
    }

    /// Outside the frame, where thumbs are.
    private static ScalingButton AddArrow(UiRect head, int side)
    {
        var arrow = GameKit.Arrow<ScalingButton>(head, side == 1);
        arrow.Rect.Center(new Vector2(side, 0.5f), new Vector2(side == 0 ? -26 : 26, 0), arrow.Rect.Size);
        return arrow;
    }

    private static (LocalizedTextLabel Value, Label Gain) AddRow(Transform table, StatType type) => AddRow(table, LocalizationGlobals.GetLocalizedKey(type));

    private static (LocalizedTextLabel Value, Label Gain) AddRow(Transform table, LocalizedKey caption)
    {
        var row = table.AddRect("Row");
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, RowHeight));
        var (name, value, gain) = (GameKit.Print(row, 28, caption, isSecond: true), GameKit.Print(row, 28), Kit.Print(row, "", 26));
        StatList.Place(name, 0, 0.45f, TextAlign.Left);
        StatList.Place(value, 0.45f, 0.82f, TextAlign.Right);
        StatList.BeginAfter(value, name);
        StatList.Place(gain, 0.82f, 1, TextAlign.Right);
        gain.Color = Palette.Gain;
        return (value, gain);
    }

    private void ShowCard()
    {
        var card = _viewMode == InspectModalViewMode.Owned
            ? CardSetup.CreateSpellCardFromInventory(_stats.TypeId, CardSetup.NotSet, CardSetup.FormatType.Cross, GlobalAssets.Instance.CardSpriteSettings)
            : CardSetup.CreateSpellCard(_stats.TypeId, _stats.Level, 0, false, CardSetup.NotSet, CardSetup.FormatType.Cross,
                GlobalAssets.Instance.CardSpriteSettings);
        PortraitCard.Setup(card, CardLayoutOption.ShowCardName(false));
        PortraitCard.SetMode(_viewMode == InspectModalViewMode.NotOwned ? CardsPanelCard.Mode.Uncollected : CardsPanelCard.Mode.Collected);
        PortraitCard.SetEnableButtons(false);
        _cards.Object.ActiveSelf = _viewMode == InspectModalViewMode.Owned && !Rules.IsMaxSpellLevel(_stats.Level);
        if (_cards.Object.ActiveSelf)
            _cards.Setup(new LevelOfCardBar.BarConfig(_stats.CardsOwned, Rules.CalcSpellCardRequirementForNextLevel(_stats.Level),
                Rules.CanSpellLevelUp(_stats), CardLayoutOption.ELevelUpArrowMode.OnlyWhenUpdateIsAvailable));
    }

    private void ShowStats(StatsOutputData data, bool showUpgrade)
    {
        SetStatText(StatType.Damage, data, DamageText, DamageUpgradeText, showUpgrade);
        SetStatText(StatType.DamageType, data, DamageTypeText, null, false);
        SetStatText(StatType.Dps, data, DpsText, DpsUpgradeText, showUpgrade);
        SetStatText(StatType.Healing, data, HealingText, HealingUpgradeText, showUpgrade);
        SetStatText(StatType.Hps, data, HpsText, HpsUpgradeText, showUpgrade);
        SetStatText(StatType.Target, data, TargetText, null, false);
        SetStatText(StatType.Angle, data, ConeAngleText, null, false);
        SetStatText(StatType.Targets, data, TargetCapText, null, false);
        SetStatText(StatType.Radius, data, RadiusText, null, false);
        SetStatText(StatType.KnockBackDist, data, KnockbackText, null, false);
        SetStatText(StatType.Duration, data, DurationText, DurationUpgradeText, showUpgrade);
        SetStatText(StatType.SideEffect, data, EffectText, SideEffectUpgradeText, showUpgrade);
        SetStatText(StatType.SummonCount, data, SummonCountText, null, false);
        SetStatText(StatType.SummonLevel, data, SummonLevelText, SummonLevelUpgradeText, showUpgrade);
        SetStatText(StatType.SummonDuration, data, SummonDurationText, null, false);
        SetStatText(StatType.ChargeGain, data, ChargeGainText, ChargeGainUpgradeText, showUpgrade);
        SetStatText(StatType.Armor, data, ArmorText, ArmorUpgradeText, showUpgrade);
        if (!data.HasValue(StatType.Target) || !data.HasValue(StatType.Radius)) return;
        // One line says both.
        TargetText.SetNonLocalizedText($"{TargetText.Text}, {RadiusText.Text.ToLower(System.Globalization.CultureInfo.CurrentCulture)}");
        SetCategoryActive(RadiusText, false);
    }

    public void SetStatText(StatType statType, StatsOutputData outputData, LocalizedTextLabel textObject, Label? upgradeTextObject, bool showUpgrade)
    {
        SetCategoryActive(textObject, outputData.HasValue(statType));
        if (outputData.GetStatPair(statType) is not { } pair) return;
        pair.SetupLocalizedValue(textObject);
        if (upgradeTextObject is { } gain)
            gain.Text = showUpgrade && pair.BenefitValue.HasValue() ? "+" + pair.BenefitValue.GetLocalizedString().TrimStart('+') : "";
    }

    public void SetCategoryActive(Label textObject, bool value) => textObject.Transform.Parent!.Object.ActiveSelf = value;

    private void ShowArrows()
    {
        Show(PreviousSpellButton, _cardSetupNode?.Previous);
        Show(NextSpellButton, _cardSetupNode?.Next);

        void Show(ScalingButton arrow, LinkedListNode<CardSetup>? node)
        {
            arrow.OnClick.RemoveAllListeners();
            arrow.Object.ActiveSelf = node is not null;
            if (node is not null) arrow.OnClick.AddListener(() => SetSpell(node));
        }
    }
}
