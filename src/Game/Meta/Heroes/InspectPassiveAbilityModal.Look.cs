using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

public sealed partial class InspectPassiveAbilityModal
{
    private const int MostRanks = 5;
    private const float LineHeight = 62;      // logical units
    private static readonly Color _currentRankColor = Color.White, _otherRankColor = new(0.8f, 0.8f, 0.8f, 1);

    [Authored] private float CurrentRankBgToTextHeightRatio = 1;
    [Authored] private Color _essenceCostTextColor = Palette.TooDear;      // beside white numbers with an outline

    private LocalizedTextLabel NameText = null!, RankText = null!, DescriptionText = null!, UnlocksAtText = null!, LevelUpTitleText = null!,
        LevelUpButtonText = null!;
    private readonly Label[] LevelEffectsTexts = new Label[MostRanks];
    private Label EssenceCostText = null!, PureEssenceCostText = null!, PrimalEssenceCostText = null!;
    private Image EssenceImage = null!, PureEssenceImage = null!, PrimalEssenceImage = null!, CurrentRankBgImage = null!;
    private ScalingButton LevelUpButton = null!, PreviousPassiveButton = null!, NextPassiveButton = null!;
    private SceneObject CostParent = null!;

    private Image _icon = null!;
    private LayoutElement _ranksRoom = null!;

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 16);
        NameText = frame.Title;
        var stage = frame.AddRoom("Stage", 190);
        var plate = Kit.Picture(stage, "level", 1.9f);
        _icon = plate.Transform.AddRect("Icon").Center(new Vector2(0.5f, 0.54f), Vector2.Zero, new Vector2(104, 104))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        RankText = GameKit.Text(plate.Transform, 30);
        RankText.Rect.Bottom(40, -2, -30);
        RankText.Wraps = false;
        PreviousPassiveButton = AddArrow(stage, 0);
        NextPassiveButton = AddArrow(stage, 1);
        DescriptionText = frame.AddText(30);

        var ranks = frame.AddRoom("Ranks", 3 * LineHeight + 20);
        TutorialUiElement.Mark(ranks.Object, Proto.UIElementId.ElementInspectpassiveRanks);
        _ranksRoom = ranks.Object.Get<LayoutElement>()!;
        var plank = Kit.Frame(ranks, "well");
        plank.Rect.Fill();
        CurrentRankBgImage = plank.Transform.AddRect("Current")
            .Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Night, 18, false));
        CurrentRankBgImage.Rect.Top(LineHeight, 10, 10);
        for (int i = 0; i < MostRanks; i++)
        {
            var line = Kit.Text(plank.Transform, "", 27);
            line.Rect.Top(LineHeight, 10 + i * LineHeight, 26);
            (line.Outline, line.Shadow, line.Align, line.SmallestSize, line.LineHeight) = (0, 0, TextAlign.Left, 24, 0.95f);
            LevelEffectsTexts[i] = line;
        }

        UnlocksAtText = frame.AddText(30, isSecond: true);
        var cost = frame.AddRoom("Cost", 104);
        CostParent = cost.Object;
        LevelUpTitleText = GameKit.Print(cost, 26, isSecond: true);
        LevelUpTitleText.Rect.Top(34);
        var row = cost.AddRect("Essences").Bottom(66);
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(22, 0), new Vector2(0.5f, 0.5f)));
        (EssenceImage, EssenceCostText) = AddCost(row);
        (PureEssenceImage, PureEssenceCostText) = AddCost(row);
        (PrimalEssenceImage, PrimalEssenceCostText) = AddCost(row);

        LevelUpButton = frame.AddButton<ScalingButton>("go");
        TutorialUiElement.Mark(LevelUpButton.Object, Proto.UIElementId.ElementInspectpassiveActivateButton);
        LevelUpButtonText = LevelUpButton.Face!.Content!.Object.GetInChildren<LocalizedTextLabel>()!;
    }

    private static ScalingButton AddArrow(UiRect stage, int side)
    {
        var arrow = GameKit.Arrow<ScalingButton>(stage, side == 1);
        arrow.Rect.Center(new Vector2(side, 0.5f), new Vector2(side == 0 ? 50 : -50, 0), arrow.Rect.Size);
        return arrow;
    }

    private static (Image, Label) AddCost(UiRect row)
    {
        var group = row.AddRect("Cost");
        group.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(176, 60));
        var icon = group.AddRect("Icon").Place(new Vector2(0, 0.5f), Vector2.Zero, new Vector2(60, 60))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        var text = Kit.Text(group, "", 32);
        text.Rect.Fill(66, 0, 0, 0);
        (text.Align, text.SmallestSize, text.Wraps) = (TextAlign.Left, 20, false);
        return (icon, text);
    }

    private void ShowIcons(PassiveDef passive)
    {
        if (!string.IsNullOrEmpty(passive.IconName))
            Shell.Instance?.LoadSpriteFromAddress(_icon, Globals.GetCharacterPassiveSpriteAddress(passive.IconName), null, true);
        var element = World.GetHeroDef(_hero.Id)?.ElementalType ?? ElementalType.Neutral;
        foreach (var (image, kind) in ((Image, TokenType)[])[(EssenceImage, TokenType.Essence), (PureEssenceImage, TokenType.PureEssence),
            (PrimalEssenceImage, TokenType.PrimalEssence)])
            Shell.Instance?.LoadSpriteFromAddress(image, Globals.GetElementSpriteAddressByType(element, kind), null, true);
    }

    private void ShowRanks(PassiveDef passive, int ranks)
    {
        for (int i = 0; i < MostRanks; i++)
        {
            LevelEffectsTexts[i].Object.ActiveSelf = i < ranks;
            if (i >= ranks) continue;
            LevelEffectsTexts[i].Text = $"{LocalizationEntries.UI_RANK_NUMBER.GetLocalizedString([i + 1])}: {GetRelevantPassiveLevelText(passive, i + 1)}";
            LevelEffectsTexts[i].Color = i + 1 == _passiveLevel ? _currentRankColor : _otherRankColor;
        }
        _ranksRoom.Preferred = new Vector2(-1, Math.Min(ranks, MostRanks) * LineHeight + 20);
        CurrentRankBgImage.Enabled = _pendingCurrentLevelBgSet = _passiveLevel > 0;
    }

    /// True when the player has them all.
    private bool ShowCosts(int rank)
    {
        var element = World.GetHeroDef(_hero.Id)?.ElementalType ?? ElementalType.Neutral;
        var (essence, pure, primal) = Player.MetaGame!.GetPassiveCost(rank, _passiveIndex);
        LevelUpButton.Price = $"{essence} {pure} {primal}";
        return Show(EssenceImage, EssenceCostText, TokenType.Essence, essence)
            & Show(PureEssenceImage, PureEssenceCostText, TokenType.PureEssence, pure)
            & Show(PrimalEssenceImage, PrimalEssenceCostText, TokenType.PrimalEssence, primal);

        bool Show(Image icon, Label text, TokenType kind, int cost)
        {
            int owned = Player.Inventory?.GetTokensCountByType(element, kind) ?? 0;
            icon.Transform.Parent!.Object.ActiveSelf = cost > 0;
            (text.Text, text.Color) = ($"{owned}/{cost}", owned < cost ? _essenceCostTextColor : Color.White);
            return owned >= cost;
        }
    }

    protected override void Update()
    {
        base.Update();
        if (!_pendingCurrentLevelBgSet || _passiveLevel < 1 || _passiveLevel > MostRanks) return;
        // The lines have their places only now.
        _pendingCurrentLevelBgSet = false;
        var (mark, line) = (CurrentRankBgImage.Rect, LevelEffectsTexts[_passiveLevel - 1].Rect);
        mark.LocalPosition = mark.LocalPosition with { Y = line.LocalPosition.Y };
        mark.SizeDelta = mark.SizeDelta.WithY(CurrentRankBgToTextHeightRatio * line.Height);
    }

    private void Celebrate()
    {
        _icon.Transform.Parent!.PunchScale(0.3f, 0.5f);
        CurrentRankBgImage.Transform.PunchScale(new Vector3(0.04f, 0.3f, 0), 0.4f);
        LevelUpButton.ReadPriceAnew(ButtonBase.CelebrationTime);
    }
}
