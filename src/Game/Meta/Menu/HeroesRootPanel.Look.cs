using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class HeroesRootPanel
{
    private const int MostPlaces = 5;
    private const float CardWidth = 112, CardGap = 4, TeamCardScale = CardWidth / 160;
    private const float SpellHeight = 136, SpellGap = 108, SpellScale = SpellHeight / 200, Divide = 14;      // the line between heroes and spells
    private const float TeamHeight = 326, TabsHeight = 110, Margin = 12, Gap = 16;
    private const float TeamLeft = 28, TeamTop = 122, TeamWidth = 690;      // of the cards, in their panel
    private const float MoveTime = 0.2f;                  // seconds

    private readonly List<CardBasic> _teamCards = [];
    private readonly List<CardsPanelCard> _spellCards = [];
    private readonly List<SceneObject> _freePlaces = [], _freeSpellPlaces = [];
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
        var title = GameKit.Print(team.Transform, 36, LocalizationEntries.MENU_YOUR_TEAM);
        title.Rect.Place(new Vector2(0, 1), new Vector2(34, -30), new Vector2(276, 56));
        (title.Align, title.Wraps, title.SmallestSize) = (TextAlign.Left, false, 24);
        var sign = Kit.Picture(team.Transform, "power", 0.6f);
        sign.Rect.Center(new Vector2(0, 1), new Vector2(338, -58), sign.Rect.Size);
        _power = Kit.Print(team.Transform, "0", 34);
        _power.Rect.Place(new Vector2(0, 1), new Vector2(368, -34), new Vector2(140, 48));
        (_power.Align, _power.Wraps) = (TextAlign.Left, false);
        var change = GameKit.Button(team.Transform, "neutral", LocalizationEntries.UI_EDIT, OpenTeams, 35);
        change.Rect.Place(Vector2.One, new Vector2(-26, -20), new Vector2(206, 92));
        change.Name = "Change team";

        // Heroes and spells stand together, however many there are.
        int heroes = Math.Min(TeamSelectorUi.TeamHeroCount(), MostPlaces);
        float divide = heroes * (CardWidth + CardGap) + Divide / 2, width = divide + Divide / 2 + SpellsAlong.Most * SpellGap;
        var row = team.Transform.AddRect("Along").Place(new Vector2(0, 1), new Vector2(TeamLeft, -TeamTop), new Vector2(width, 150));
        row.LocalScale = Vector3.One * MathF.Min(1, TeamWidth / width);
        var template = Engine.Assets.LoadNow<Template>("Cards/HeroCard").Result!;
        for (int i = 0; i < MostPlaces; i++)
        {
            var at = new Vector2(i * (CardWidth + CardGap), 0);
            _freePlaces.Add(AddFreePlace(row, at, new Vector2(CardWidth, 150), OpenTeams));
            var card = template.Instantiate<CardBasic>(row);
            card.Rect.Place(new Vector2(0, 1), at, card.Rect.Size);
            card.Transform.LocalScale = Vector3.One * TeamCardScale;
            Enlarge(card, 34);
            card.SetOnClickCallback(HeroesPanel.OnHeroClick);
            card.Object.ActiveSelf = false;
            _teamCards.Add(card);
        }
        row.AddRect("Line").Center(new Vector2(0, 0.5f), new Vector2(divide, 0), new Vector2(4, 140))
            .Object.Add<Image>(line => (line.Color, line.CornerRadius, line.TakesHits) = (Color.Parse("#EDBD7C"), 2, false));
        BuildSpells(row, divide + Divide / 2);
    }

    private void BuildSpells(UiRect row, float from)
    {
        var template = Engine.Assets.LoadNow<Template>("Cards/SpellCard").Result!;
        for (int i = 0; i < SpellsAlong.Most; i++)
        {
            var middle = new Vector2(from + (i + 0.5f) * SpellGap, -3);
            var free = Kit.Picture(row, "spell-card");
            (free.KeepsAspect, free.TakesHits) = (true, true);
            free.Rect.Center(new Vector2(0, 0.5f), middle, new Vector2(SpellGap, SpellHeight));
            free.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (free.Object, 0.94f))
                .OnClick.AddListener(OnFreeSpellPlace);
            _freeSpellPlaces.Add(free.Object);
            var card = template.Instantiate<CardsPanelCard>(row);
            card.Rect.Center(new Vector2(0, 0.5f), middle, card.Rect.Size);
            card.Transform.LocalScale = Vector3.One * SpellScale;
            Enlarge(card, 38);
            card.SetOnClickCallback(tapped => InspectSpellModal.Open()?.SetSpell(tapped.CardSetupNode));
            card.Object.ActiveSelf = false;
            _spellCards.Add(card);
        }
    }

    /// Where the spells are to be seen already, it says how one gets here.
    private void OnFreeSpellPlace()
    {
        if (_tabController.CurrentTab != EHeroesPanelTabs.Items) _tabController.SwitchTab(EHeroesPanelTabs.Items);
        else TolvenarkFloatingTextManager.ShowToastText("free_spell_place", LocalizationEntries.SPELL_TAP_TO_TAKE);
    }

    private void OpenTeams()
    {
        _tabController.SwitchTab(EHeroesPanelTabs.Teams);
        _teamsPanel.EditActiveTeam();
    }

    /// Small cards still say their level.
    private static void Enlarge(CardBasic card, float textSize) => card.Transform.Find("Card/Level")!.Object.Get<LocalizedTextLabel>()!.Size = textSize;

    /// Seen where the team has nobody yet.
    private static SceneObject AddFreePlace(UiRect row, Vector2 at, Vector2 size, Action opens)
    {
        var place = Kit.Frame(row, "row");
        place.Rect.Place(new Vector2(0, 1), at, size);
        var plus = Kit.Picture(place.Transform, "plus");
        place.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (plus.Object, 0.94f)).OnClick.AddListener(opens);
        return place.Object;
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
