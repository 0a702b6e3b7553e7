/*
 * Builds a list row for a saved team in code, and fills it from the player's saved loadouts.
 * Create makes the row with its labels and must come before Setup, which writes into them. Setup
 * adds a card for each hero, marks the leader and has ShowWorth write synergies and power. A tap
 * runs OnSelectDefault, which tells the owner and then marks the row as chosen.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Slot = Proto.SavedLoadout.Types.SavedLoadoutSlot;

namespace Game.Meta;

/// A saved team as an entry of a list: who is in it, what binds them, and what they are worth.
public sealed class SimpleTeamSelector : Component, IListViewSelectorItem
{
    private const float RowHeight = 262, CardScale = 0.68f;      // logical units

    private Image _row = null!, _mark = null!;
    private LocalizedTextLabel _teamTitle = null!, _synergyText = null!;
    private Label _heroesPowerText = null!;
    private UiRect _heroSlotsRoot = null!;
    private Action<object>? _selectTeamCallback;

    [NotAuthored] public Slot CurrentLoadoutSlot { get; private set; }

    public static SimpleTeamSelector Create(Transform parent)
    {
        var row = Kit.Frame(parent, "row");
        // The frame has to catch the taps for the button added below.
        row.TakesHits = true;
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, RowHeight));
        var made = row.Object.Add<SimpleTeamSelector>();
        // SetChosenState changes this frame's sprite later.
        made._row = row;
        made.BuildLook();
        row.Object.Add<ScalingButton>(button => button.DownScale = 0.97f).OnClick.AddListener(made.OnSelectDefault);
        return made;
    }

    private void BuildLook()
    {
        _teamTitle = GameKit.Print(Transform, 34);
        _teamTitle.Rect.Place(new Vector2(0, 1), new Vector2(20, -10), new Vector2(320, 48));
        (_teamTitle.Align, _teamTitle.Wraps, _teamTitle.SmallestSize) = (TextAlign.Left, false, 24);
        var sign = Kit.Picture(Transform, "power", 0.5f);
        sign.Rect.Center(Vector2.One, new Vector2(-178, -34), sign.Rect.Size);
        _heroesPowerText = Kit.Print(Transform, "0", 34);
        _heroesPowerText.Rect.Place(Vector2.One, new Vector2(-20, -10), new Vector2(130, 48));
        (_heroesPowerText.Align, _heroesPowerText.Wraps) = (TextAlign.Left, false);
        // The width is divided by the scale that follows, so that the places take 510 units on
        // screen: 510 / 0.68 = 750 before scaling.
        _heroSlotsRoot = Transform.AddRect("Places").Place(new Vector2(0, 1), new Vector2(20, -62), new Vector2(510 / CardScale, 204));
        _heroSlotsRoot.LocalScale = Vector3.One * CardScale;
        _heroSlotsRoot.Object.Add<Row>(places => (places.Spacing, places.Alignment) = (new Vector2(10, 0), new Vector2(0, 0.5f)));
        _synergyText = GameKit.Print(Transform, 25, isSecond: true);
        _synergyText.Rect.Bottom(40, 12, 20);
        (_synergyText.Align, _synergyText.Wraps, _synergyText.SmallestSize) = (TextAlign.Left, false, 18);
        _mark = Kit.Picture(Transform, "check");
        _mark.Rect.Center(new Vector2(1, 0.5f), new Vector2(-64, -20), _mark.Rect.Size);
        // Hidden until SetChosenState shows it.
        _mark.Object.ActiveSelf = false;
    }

    /// <summary>
    /// Needs a player to be present, and a slot whose number is a valid index into the saved
    /// loadouts. Expects a new row, as the cards are added to what the places already hold.
    /// </summary>
    public void Setup(Slot loadoutSlot, Action<object> onSelect)
    {
        (CurrentLoadoutSlot, _selectTeamCallback) = (loadoutSlot, onSelect);
        var team = Rozaru.Player.Get()!.SavedLoadouts[(int)loadoutSlot];
        _teamTitle.IsRich = false;      // players name their teams
        // A team without a name of its own is titled by its slot's number.
        if (team.GivenName.Length > 0) _teamTitle.SetNonLocalizedText(team.GivenName);
        else _teamTitle.SetLocalizationReference(LocalizationEntries.UI_TEAM_NR, (int)loadoutSlot);

        var template = Engine.Assets.LoadNow<Template>("Teams/LoadoutCard").Result!;
        var cards = new List<LoadoutCard>();
        foreach (var hero in team.Heroes)
        {
            var card = template.Instantiate<LoadoutCard>(_heroSlotsRoot);
            card.Setup(CollectionPanel.CardOf(hero.HeroId));
            // The cards are for looking at here, so their own buttons are off.
            card.SetEnableButtons(false);
            card.Object.Get<HitArea>()?.Destroy();      // the row is the button
            cards.Add(card);
        }
        // In the same order as the cards, so that an index found here fits there.
        List<CharacterTypeId> heroes = [.. team.Heroes.Select(hero => hero.HeroId)];
        var leader = MetaGameTools.LeaderOf(heroes, team.HeroLeader);
        // 0 means that nobody leads. Any other answer must be one of these heroes, or the index
        // would be -1 and throw.
        if (leader != 0) cards[heroes.IndexOf(leader)].SetLeader(true);
        ShowWorth(heroes, leader);
    }

    /// <summary>
    /// Takes synergies and power from the same heroes and leader, so that both speak of one team.
    /// No synergies leave the text empty.
    /// </summary>
    private void ShowWorth(List<CharacterTypeId> heroes, CharacterTypeId leader)
    {
        var synergies = MetaGameTools.GetHeroSynergies(heroes, leader, null) ?? [];
        _synergyText.SetNonLocalizedText(string.Join("   ", synergies.Select(synergy => LocalizationGlobals.MetaGame(synergy.Title).GetLocalizedString())));
        _heroesPowerText.SetNumber(MetaGameTools.CalcShownPower(heroes, leader));
    }

    public void OnSelectDefault()
    {
        // The owner is told first, so whatever it does to the marks of its rows, this one ends up
        // chosen.
        _selectTeamCallback?.Invoke(this);
        SetChosenState(true);
    }

    /// <summary>
    /// Mark and frame change together, to keep them from disagreeing.
    /// </summary>
    public void SetChosenState(bool isChosen) => (_mark.Object.ActiveSelf, _row.Sprite) = (isChosen, TeamSelector.RowOf(isChosen));
}
