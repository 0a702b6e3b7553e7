/*
 * Edits one saved team on working copies of its heroes and spells. Setup binds a selector to a
 * loadout slot and Revert fills the copies from what is stored; taps alter them through Change,
 * which redraws by PopulatePanel. The list moves between Normal, Animating and ShowingHeroes:
 * Switch starts a move and tells the owner through a callback, and Update carries it on and
 * settles the state at its end. Leader, synergies and power are worked out anew with each redraw.
 * Setup has to come first, as the slot and both callbacks are set there.
 */
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Slot = Proto.SavedLoadout.Types.SavedLoadoutSlot;
using State = Proto.LoadoutModalState.Types.State;

namespace Game.Meta;

/// Edits a saved team: its places above, and a list below that slides open to choose from. What was changed is stored when the list closes.
public sealed partial class TeamSelector : Component
{
    private const int MostSpells = 3;
    private const float TimeToChangeToPowerValue = 0.5f, ListHeight = 750;      // seconds, logical units

    /// <summary>
    /// The first number of a key names its track: the power count runs from 0 to 1 on track 0, the
    /// height of the list on track 3. Update must read the same tracks.
    /// </summary>
    private readonly TimelineAnim _heroPowerChangeAnim = new(), _heroesMoveInAnim = new(), _heroesMoveOutAnim = new();
    private readonly List<LoadoutCard> _heroSlots = [], _heroPortraits = [], _spellPortraits = [];
    private readonly List<CharacterTypeId> _team = [];      // 0 for a free place
    private readonly List<SpellTypeId> _spells = [];

    private Action<TeamSelector, State>? _changingStateCallback;
    private Action<TeamSelector>? _selectTeamAsActiveCallback;
    private Slot _currentLoadoutSlot;
    private CharacterTypeId _leader;
    /// <summary>
    /// While _state is Animating, _nextState holds the state to be reached; at rest it is Normal.
    /// </summary>
    private State _state = State.Normal, _nextState = State.Normal;
    /// <summary>
    /// _changed keeps an inventory refresh from overwriting edits. _turnsBack remembers a wish to
    /// close that came while the list was moving.
    /// </summary>
    private bool _changed, _turnsBack;
    /// <summary>
    /// -1 means that no power has been shown yet, so the first one appears without counting up.
    /// </summary>
    private int _heroPower = -1, _newHeroPower = -1;
    private List<Synergies.Types.Synergy> _synergiesActive = [];

    private static Player Player => Rozaru.Player.Get()!;
    /// <summary>
    /// The slot number itself is the index. A list too short for it gives null, which Revert reads
    /// as an empty team.
    /// </summary>
    private SavedLoadout? Stored => Player.SavedLoadouts.ElementAtOrDefault((int)_currentLoadoutSlot);
    public bool IsActiveTeam => Player.Inventory.Teams?.ActiveSlot == _currentLoadoutSlot;

    public static TeamSelector Create(Transform parent) => parent.AddRect("Team").Object.Add<TeamSelector>();

    protected override void OnCreated()
    {
        BuildLook();
        _heroPowerChangeAnim.AddKey(0, 0, 0);
        _heroPowerChangeAnim.AddKey(0, TimeToChangeToPowerValue, 1);
        _heroesMoveOutAnim.AddKey(3, 0, 0);
        _heroesMoveOutAnim.AddKey(3, 0.35f, ListHeight, Easing.CubicEaseInOut);
        _heroesMoveInAnim.AddKey(3, 0, ListHeight);
        _heroesMoveInAnim.AddKey(3, 0.35f, 0, Easing.ExpoEaseOut);
    }

    public void Setup(int loadoutSlot, Action<TeamSelector, State> onStateSwitch, Action<TeamSelector> onSelectTeamAsActive)
    {
        (_currentLoadoutSlot, _changingStateCallback, _selectTeamAsActiveCallback) = ((Slot)loadoutSlot, onStateSwitch, onSelectTeamAsActive);
        _teamTitle.SetLocalizationReference(LocalizationEntries.UI_TEAM_NR, loadoutSlot);
        (_editButton.Name, _selectTeamAsDefaultButton.Name) = ($"Edit team {loadoutSlot}", $"Choose team {loadoutSlot}");
        Revert();
        // The active team reports itself, so that the owner knows whose mark to take off when
        // another is chosen.
        if (IsActiveTeam) onSelectTeamAsActive(this);
        SetTeamVisualAsActive(IsActiveTeam);
    }

    /// <summary>
    /// Drops the edits and copies the stored team again. _changed is cleared as well, so later
    /// refreshes follow the store.
    /// </summary>
    private void Revert()
    {
        _changed = false;
        _team.Clear();
        // _team gets one entry for each place, so an index is a place. With three places, stored
        // heroes 7 and 9 become 7, 9, 0; a longer team is cut.
        _team.AddRange(Stored?.Heroes.Select(hero => hero.HeroId).Take(TeamSelectorUi.TeamHeroCount()) ?? []);
        while (_team.Count < TeamSelectorUi.TeamHeroCount()) _team.Add(0);
        _spells.Clear();
        _spells.AddRange(Stored?.Spells ?? []);
        _leader = Stored?.HeroLeader ?? 0;
        PopulatePanel();
    }

    /// What was edited stays.
    public void RefreshVisuals()
    {
        if (!_changed) Revert();
        else PopulatePanel();
        SetTeamVisualAsActive(IsActiveTeam);
    }

    private void PopulatePanel()
    {
        while (_heroSlots.Count < _team.Count) _heroSlots.Add(AddCard(HeroSlotsRoot, OnHeroSlotSelected));
        // The heroes share one chain, so the node of a held card also leads the inspection view to
        // its neighbours. Empty places are not in it.
        var chain = new LinkedList<CardSetup>();
        for (int i = 0; i < _heroSlots.Count; i++)
        {
            _heroSlots[i].Object.ActiveSelf = i < _team.Count;      // a longer team was here before
            if (i >= _team.Count) continue;
            _heroSlots[i].SetIndex(i + 1);
            if (_team[i] == 0) _heroSlots[i].SetMode(LoadoutCard.Mode.Empty);
            else _heroSlots[i].Setup(chain.AddLast(CollectionPanel.CardOf(_team[i])));
        }
        // A closed list is not filled here; Switch does that when it opens.
        if (_state != State.Normal || _nextState != State.Normal) PopulateLists();
        OnHeroLoadoutChanged();
    }

    private void PopulateLists()
    {
        _tools.ShowSorting();
        var heroes = _tools.Choose(Player.Inventory.Heroes);
        Fill(_heroPortraits, HeroPortraitsRoot, heroes.Select(CollectionPanel.CardOf), OnHeroSelected, card => _team.Contains(((HeroCardSetup)card).HeroId));
        _noHeroesWithFilterText.Object.ActiveSelf = heroes.Count == 0;
        // Spells without an asset are left out, and so are all of them while there is no
        // NewCharacterAssets instance.
        Fill(_spellPortraits, _spellPortraitsRoot,
            Player.Inventory.Spells.Where(spell => NewCharacterAssets.Instance?.GetSpellAsset(spell.TypeId) is not null)
                .Select(spell => CollectionPanel.CardOf(spell.TypeId)),
            OnSpellSelected, card => _spells.Contains(((SpellCardSetup)card).SpellId));
    }

    /// <summary>
    /// Reuses the cards already there and adds new ones when they run out. With five cards and
    /// three things to show, the first three are set up again and the last two are switched off.
    /// </summary>
    private void Fill(List<LoadoutCard> cards, UiRect parent, IEnumerable<CardSetup> shown, Action<CardBasic> tapped, Func<CardSetup, bool> isChosen)
    {
        int count = 0;
        for (var node = new LinkedList<CardSetup>(shown).First; node is not null; node = node.Next)
        {
            if (count == cards.Count) cards.Add(AddCard(parent, tapped));
            var card = cards[count++];
            card.Object.ActiveSelf = true;
            card.Setup(node);
            card.Name = CollectionPanel.NameOf(node.Value);
            card.SetMode(isChosen(node.Value) ? LoadoutCard.Mode.SelectableTicked : LoadoutCard.Mode.SelectableUnticked);
        }
        for (int i = count; i < cards.Count; i++) cards[i].Object.ActiveSelf = false;
    }

    /// <summary>
    /// The tap callback is set once here, so a card has to stay in the list it was made for.
    /// </summary>
    private LoadoutCard AddCard(UiRect parent, Action<CardBasic> tapped)
    {
        var card = _loadoutCardTemplate.Instantiate<LoadoutCard>(parent);
        card.SetOnClickCallback(tapped);
        card.SetOnHoldCallback(OnHoldHeroCard);
        card.HideLeaderButton();      // who leads is settled by rule
        return card;
    }

    // Touches

    private void OnHeroSlotSelected(CardBasic card)
    {
        int place = _heroSlots.IndexOf((LoadoutCard)card);
        // With the list closed, a tap on any place opens it. With the list open, a free place
        // closes it and a taken one is emptied. During the move nothing happens.
        if (_state == State.Normal || _state == State.ShowingHeroes && _team[place] == 0) OnShowHeroesClicked();
        else if (_state == State.ShowingHeroes) Change(() => _team[place] = 0);
    }

    private void OnHeroSelected(CardBasic card)
    {
        if (_state != State.ShowingHeroes || card.CardSetup is not HeroCardSetup { HeroId: var hero }) return;
        // A hero already in the team is taken out, another goes to the first free place. With 7,
        // 0, 9, tapping 9 empties the third place and tapping 4 fills the second.
        int held = _team.IndexOf(hero), free = _team.IndexOf(0);
        if (held >= 0) Change(() => _team[held] = 0);
        else if (free >= 0)
        {
            Change(() => _team[free] = hero);
            _heroSlots[free].Transform.PunchScale(0.12f, 0.3f);
        }
        else TolvenarkFloatingTextManager.ShowToastText("cant_assign", LocalizationEntries.MENU_TEAM_FULL);
    }

    private void OnSpellSelected(CardBasic card)
    {
        if (_state != State.ShowingHeroes || card.CardSetup is not SpellCardSetup { SpellId: var spell }) return;
        // Spells have no fixed places: removing one closes the gap. With MostSpells chosen, a
        // further one is ignored.
        if (_spells.Contains(spell)) Change(() => _spells.Remove(spell));
        else if (_spells.Count < MostSpells) Change(() => _spells.Add(spell));
    }

    /// <summary>
    /// Edits by tap go through here. The copy is altered before the redraw, because cards, ticks,
    /// leader and power are all read from it.
    /// </summary>
    private void Change(Action change)
    {
        change();
        _changed = true;
        PopulatePanel();
        SetTeamVisualAsActive(IsActiveTeam);
    }

    private void OnHoldHeroCard(CardBasic card)
    {
        if (card.CardSetupNode is not { } node)
        {
            OnHeroSlotSelected(card);      // an empty place has nothing to show
            return;
        }
        // A card marked for the tutorial opens by holding only if the running tutorial lets it.
        if (card.Get<TutorialUiElement>() is { } mark && !TutorialRunner.Instance.CanOnClickHold(mark.Id)) return;
        if (node.Value is HeroCardSetup) InspectHeroFullScreenModal.Open()?.SetHero(node);
        else InspectSpellModal.Open()?.SetSpell(node);
    }

    // What the team is worth

    private void OnHeroLoadoutChanged()
    {
        List<CharacterTypeId> heroes = [.. _team.Where(hero => hero != 0)];
        // The leader is settled first, as the marks, the synergies and the power below depend on
        // it. The former leader is handed in along with the heroes.
        _leader = MetaGameTools.LeaderOf(heroes, _leader);
        foreach (var slot in _heroSlots) slot.SetLeader(slot.CanBeLeader && ((HeroCardSetup)slot.CardSetup).HeroId == _leader);
        _synergiesActive = MetaGameTools.GetHeroSynergies(heroes, _leader, null) ?? [];
        ShowSynergies();
        int power = MetaGameTools.CalcShownPower(heroes, _leader);
        // An unchanged power leaves a running count alone. Otherwise counting starts from the
        // former goal: if 100 to 150 is under way and 170 comes in, it goes on from 150 to 170.
        if (power == _newHeroPower) return;
        (_heroPower, _newHeroPower) = (_newHeroPower, power);
        if (_heroPower == -1) _heroesPowerText.SetNumber(_heroPower = power);
        else _heroPowerChangeAnim.Start();
    }

    // The list

    public void OnShowHeroesClicked()
    {
        // Works as a toggle between the two resting states; a call during the move has no effect.
        if (_state == State.ShowingHeroes) Switch(State.Normal, _heroesMoveInAnim);
        else if (_state == State.Normal) Switch(State.ShowingHeroes, _heroesMoveOutAnim);
    }

    /// For another team's. One that is still opening turns back once it is there.
    internal void CloseList()
    {
        // Ask this of a list that is open or opening. As it ends in the toggle, a closed one would
        // open.
        if (_state == State.Animating) _turnsBack = true;
        else OnShowHeroesClicked();
    }

    private void Switch(State next, TimelineAnim motion)
    {
        (_state, _nextState) = (State.Animating, next);
        motion.Start();
        _editButtonIcon.SelectSpriteByIndex(next == State.ShowingHeroes ? 1 : 0, false, false);
        GameKit.Paint(_editButton, next == State.ShowingHeroes ? "go" : "neutral");
        SetTeamVisualAsActive(IsActiveTeam);
        _changingStateCallback?.Invoke(this, next);
        // The list is switched on and filled as it starts to grow. On closing, the changes are
        // handed over at the start of the move, not at its end.
        if (next == State.ShowingHeroes)
        {
            HeroListContainer.ActiveSelf = true;
            PopulateLists();
        }
        else TrySaveChanges();
    }

    protected override void Update()
    {
        if (_state == State.Animating)
        {
            var motion = _nextState == State.ShowingHeroes ? _heroesMoveOutAnim : _heroesMoveInAnim;
            motion.Update();
            // The list opens by growing its minimum height, so the layout around it moves along.
            _heroesListLayoutElement.Minimum = new Vector2(-1, motion.GetValue(3));
            if (!motion.Animating)
            {
                HeroListContainer.ActiveSelf = _nextState == State.ShowingHeroes;
                (_state, _nextState) = (_nextState, State.Normal);
                // The state must be settled before this call, since the toggle ignores a list that
                // is Animating.
                if (_turnsBack) OnShowHeroesClicked();
                _turnsBack = false;
            }
        }
        if (!_heroPowerChangeAnim.Animating) return;
        _heroPowerChangeAnim.Update();
        // Rounded up: halfway from 100 to 151 lies 125.5, shown as 126.
        _heroesPowerText.SetNumber(Maths.CeilToInt(Maths.Lerp(_heroPower, _newHeroPower, _heroPowerChangeAnim.GetValue(0))));
        if (!_heroPowerChangeAnim.Animating) _heroPower = _newHeroPower;
    }
}
