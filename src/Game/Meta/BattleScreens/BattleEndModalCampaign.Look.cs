using Engine.Ui;

namespace Game.Meta;

/// Victory and defeat are two pictures behind the same buttons.
public sealed partial class BattleEndModalCampaign
{
    private const int MostStars = 3, CardsInARow = 6;
    private const float DefeatPanelHeight = 480, TipHeight = 114;      // logical units

    private UiRect _rewards = null!;

    private static readonly (Vector2 Place, float Scale, float Turn)[] _starPlaces = [(new(-184, -230), 1, 12), (new(0, -198), 1.22f, 0), (new(184, -230), 1, -12)];

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        _wonRoot = screen.AddRect("Victory").Fill().Object;
        _loseRoot = screen.AddRect("Defeat").Fill().Object;
        BuildButtons(screen);
        (_wonRoot.ActiveSelf, _loseRoot.ActiveSelf) = (false, false);
    }

    /// Only what is needed is built, when it is known.
    private void ChooseLook(bool isWon)
    {
        if (isWon) BuildVictory((UiRect)_wonRoot.Transform);
        else BuildDefeat((UiRect)_loseRoot.Transform);
        (_wonRoot.ActiveSelf, _loseRoot.ActiveSelf) = (isWon, !isWon);
    }

    private void BuildVictory(UiRect root)
    {
        BuildLight(root, Color.Parse("#7468C4"), Palette.NightLight);
        AddHeroes(root, "Victory", 580);
        AddRibbon(root, 338).SetLocalizationReference(LocalizationEntries.ANIM_VICTORY);
        if (_starsToShow < MostStars)
            GameKit.Text(root, 34, _starsToShow == 1 ? MenuTexts.StarForHearts : MenuTexts.StarForStanding).Rect.Bottom(48, PanelHeight + ButtonsHeight + 70, 40);
        _stars = new SceneObject[MostStars];
        for (int i = 0; i < MostStars; i++)
        {
            var (place, scale, turn) = _starPlaces[i];
            var off = Kit.Picture(root, "star-off", scale * 1.9f);
            off.Rect.Center(new Vector2(0.5f, 1), place, off.Rect.Size);
            var star = Kit.Picture(root, "star", scale * 1.9f);
            star.Rect.Center(new Vector2(0.5f, 1), place, star.Rect.Size);
            star.Rect.LocalRotation = off.Rect.LocalRotation = Quaternion.Euler(0, 0, turn);
            _stars[i] = star.Object;
            star.Object.ActiveSelf = false;
        }

        BuildPanel(root);
        var row = _rewards = _panel.AddRect("Rewards").Fill(26, 34 + FooterHeight, 26, 22);
        row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(10, 0), new Vector2(0.5f, 0.5f)));
        AddStarRewards(row);
        var area = row.AddRect("Loot");
        area.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(8, 0), new Vector2(0.5f, 0.5f)));
        loot = area.Object.Add<CollectedLoot>();
        AddRooms(_panel);
    }

    private void AddStarRewards(UiRect row)
    {
        var template = Engine.Assets.LoadNow<Template>("Cards/LootCard").Result!;
        (_starRewardCards, _starCheckmarks) = (new CardBasic[MostStars], new SceneObject[MostStars]);
        for (int i = 0; i < MostStars; i++)
        {
            var place = row.AddRect("Star");
            place.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(106, 150));
            _starRewardCards[i] = template.Instantiate<CardBasic>(place);
            _starRewardCards[i].Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 0), new Vector2(106, 135));
            for (int star = 0; star <= i; star++)      // as many as it takes
            {
                var sign = Kit.Picture(place, "star", 0.5f);
                sign.Rect.Center(new Vector2(0.5f, 1), new Vector2((star - i / 2f) * 28, -6), sign.Rect.Size);
            }
            var check = Kit.Picture(place, "check", 0.6f);
            check.Rect.Center(new Vector2(1, 0), new Vector2(-12, 34), check.Rect.Size);
            _starCheckmarks[i] = check.Object;
        }
    }

    /// More cards than fit become smaller.
    private void FitRewards(int cards)
    {
        if (cards <= CardsInARow) return;
        float scale = (float)CardsInARow / cards;
        _rewards.SizeDelta += new Vector2(_rewards.Width * (1 / scale - 1), 0);
        _rewards.LocalScale = new Vector3(scale, scale, 1);
    }

    private void BuildDefeat(UiRect root)
    {
        BuildLight(root, Color.Parse("#4A3C7E"), Palette.Night);
        AddRibbon(root, 240).SetLocalizationReference(HasLeft ? LocalizationEntries.UI_UNTIL_NEXT_TIME : LocalizationEntries.UI_DEFEAT);
        var comfort = GameKit.Text(root, 34, HasLeft ? LocalizationEntries.UI_LEFT_DESC : LocalizationEntries.UI_DEFEAT_DESC);
        comfort.Rect.Top(60, 330, 40);
        comfort.Color = Palette.Birch;
        AddHeroes(root, HasLeft ? "Idle" : "Death", (HasLeft ? PanelHeight + 60 : DefeatPanelHeight) + ButtonsHeight + 24);

        BuildPanel(root);
        if (HasLeft)      // and needs no advice
        {
            BuildLoot(_panel);
            AddRooms(_panel);
            if (Gained.Count == 0) _panel.SizeDelta = _panel.SizeDelta.WithY(FooterHeight + 84);
            return;
        }
        _panel.SizeDelta = _panel.SizeDelta.WithY(DefeatPanelHeight);
        var top = _panel.AddRect("Got").Top(140, 20, 26);
        top.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(18, 0), new Vector2(0.5f, 0.5f)));
        var area = top.AddRect("Loot");
        area.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(8, 0), new Vector2(0.5f, 0.5f)));
        loot = area.Object.Add<CollectedLoot>();
        AddRooms(top);

        var tips = _panel.AddRect("Tips").Fill(22, 34, 22, 166);
        tips.Object.Add<Column>(column => column.Spacing = new Vector2(0, 6));
        AddTip(tips, "level", LocalizationEntries.UI_LOW_POWER_INFO_ONE, MainMenuScene.HeroesPage);
        AddTip(tips, "book", LocalizationEntries.UI_LOW_POWER_INFO_TWO, MainMenuScene.HeroesPage);
        AddTip(tips, "page-battle", LocalizationEntries.UI_LOW_POWER_INFO_THREE, MainMenuScene.BattlePage);
    }

    /// Each leads to where it can be done.
    private void AddTip(UiRect column, string icon, LocalizedKey text, int page)
    {
        var row = Kit.Frame(column, "row");
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, TipHeight - 22));
        var sign = Kit.Picture(row.Transform, icon);
        sign.KeepsAspect = true;
        sign.Rect.Center(new Vector2(0, 0.5f), new Vector2(58, 2), new Vector2(64, 64));
        var words = GameKit.Print(row.Transform, 30, text);
        words.Rect.Fill(112, 4, 104, 0);
        words.Align = TextAlign.Left;
        var go = Kit.Picture(row.Transform, "next", 0.8f);
        go.Rect.Center(new Vector2(1, 0.5f), new Vector2(-54, 2), go.Rect.Size);
        row.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (row.Object, 0.96f)).OnClick.AddListener(() =>
        {
            MainMenuScene.ReturnTo(page);
            buttons!.OnContinuePressed();
        });
    }
}
