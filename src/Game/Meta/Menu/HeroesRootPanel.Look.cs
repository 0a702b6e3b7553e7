using Engine.Ui;
using Game.Client;

namespace Game.Meta;

public sealed partial class HeroesRootPanel
{
    private const int MostPlaces = 5;
    private const float CardWidth = 131, CardGap = 8, TeamCardScale = CardWidth / 160;
    private const float TeamHeight = 318, TabsHeight = 110, Margin = 12, Gap = 16;
    private const float TeamLeft = 28, TeamTop = 94;      // of the cards, in their panel
    private const float MoveTime = 0.2f;                  // seconds

    private readonly List<CardBasic> _teamCards = [];
    private readonly List<SceneObject> _freePlaces = [];
    private UiRect _below = null!;
    private CanvasGroup _team = null!;
    private Label _power = null!;

    private void BuildLook()
    {
        BuildTeam();
        _below = Rect.AddRect("Below the team").Fill(0, 0, 0, TopBarHeight + TeamHeight + Gap);
        var pages = Kit.Frame(_below, "panel").Rect.Fill(Margin, NavigationHeight - 40, Margin, TabsHeight - 28);
        _tabController = TabStrips.Build<HeroesPanelTabController, EHeroesPanelTabs>(_below.AddRect("Tabs").Top(TabsHeight, 0, 44), 0.84f,
            LocalizationEntries.UI_HEROES, LocalizationEntries.UI_SPELLS, LocalizationEntries.UI_TEAMS);
        _heroesPanel = AddPage<HeroesPanel>(pages);
        _itemsPanel = AddPage<ItemsPanel>(pages);
        _teamsPanel = AddPage<TeamsPanel>(pages);
    }

    private static T AddPage<T>(UiRect pages) where T : MainMenuPanelBase, new() => pages.AddRect(typeof(T).Name).Fill(26, 44, 26, 42).Object.Add<T>();

    private void BuildTeam()
    {
        var team = Kit.Frame(Rect, "panel");
        team.Rect.Top(TeamHeight, TopBarHeight, Margin);
        _team = team.Object.Add<CanvasGroup>();
        var title = GameKit.Print(team.Transform, 36, MenuTexts.YourTeam);
        title.Rect.Top(56, 34, 40);
        title.Align = TextAlign.Left;
        var power = team.Transform.AddRect("Power").Top(48, 38, 40);
        power.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(10, 0), new Vector2(1, 0.5f)));
        var sign = Kit.Picture(power, "role-attack", 0.6f);
        sign.KeepsAspect = true;
        sign.Object.Add<LayoutElement>(element => element.Preferred = sign.Rect.Size);
        _power = Kit.Print(power, "0", 36);
        _power.Wraps = false;

        var template = Engine.Assets.LoadNow<Template>("Cards/HeroCard").Result!;
        for (int i = 0; i < MostPlaces; i++)
        {
            var at = new Vector2(TeamLeft + i * (CardWidth + CardGap), -TeamTop);
            AddFreePlace(team.Transform, at);
            var card = template.Instantiate<CardBasic>(team.Transform);
            card.Rect.Place(new Vector2(0, 1), at, card.Rect.Size);
            card.Transform.LocalScale = Vector3.One * TeamCardScale;
            card.SetOnClickCallback(HeroesPanel.OnHeroClick);
            card.Object.ActiveSelf = false;
            _teamCards.Add(card);
        }
        if (TeamSelectorUi.TeamHeroCount() >= MostPlaces - 1) return;
        var change = GameKit.Button(team.Transform, "neutral", LocalizationEntries.UI_EDIT, OpenTeams, 34);
        change.Rect.Place(new Vector2(1, 1), new Vector2(-34, -TeamTop - 26), new Vector2(230, 110));
        change.Name = "Change team";
    }

    private void OpenTeams()
    {
        _tabController.SwitchTab(EHeroesPanelTabs.Teams);
        _teamsPanel.EditActiveTeam();
    }

    /// Seen where the team has nobody yet.
    private void AddFreePlace(Transform team, Vector2 at)
    {
        var place = Kit.Frame(team, "row");
        place.Rect.Place(new Vector2(0, 1), at, new Vector2(CardWidth, 160));
        var plus = Kit.Picture(place.Transform, "plus");
        place.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (plus.Object, 0.94f)).OnClick.AddListener(OpenTeams);
        _freePlaces.Add(place.Object);
    }

    /// Who changes teams sees them all, and needs the room of the one above.
    private void ShowTab(EHeroesPanelTabs tab)
    {
        TabStrips.Join(_tabController, tab, 6);
        bool isSeen = tab != EHeroesPanelTabs.Teams;
        float top = TopBarHeight + (isSeen ? TeamHeight + Gap : Gap);
        _team.TakesHits = isSeen;
        var (fromTop, fromAlpha) = (-_below.OffsetMax.Y, _team.Alpha);
        Tweens.Kill(_below);
        if (!IsVisible) Move(1);
        else Tweens.Value(0, 1, MoveTime, Move).SetTarget(_below);

        void Move(float share)
        {
            _below.OffsetMax = new Vector2(0, -Maths.Lerp(fromTop, top, share));
            _team.Alpha = Maths.Lerp(fromAlpha, isSeen ? 1 : 0, share);
        }
    }
}
