using Engine.Ui;
using Game.Battle.Definitions;
using Game.Client;
using Proto;
using Proto.Api.Game;
using Slot = Proto.SavedLoadout.Types.SavedLoadoutSlot;
using State = Game.Ui.DragItem<Game.Meta.TeamSelectorCard>.DragItemState;

namespace Game.Meta;

/// Edits a saved team: heroes come by drag or by tap, spells by tap. What is changed is stored when the player goes on.
public sealed partial class TeamSelector : Component
{
    private const int MostSpells = 3;

    [Authored] private TeamSelectorCardDragAndDropComponent _editor = null!;
    [Authored] private LocalizedTextLabel _teamTitle = null!;
    [Authored] private Label _heroesPowerText = null!;
    [Authored] private UiRect _header = null!, _selectPlace = null!, _spellsRow = null!;
    [Authored] private Template _spellTemplate = null!;

    private readonly List<TeamSelectorCardDragItem> _spellCards = [];
    private readonly List<SpellTypeId> _spells = [];
    private Slot _currentLoadoutSlot;
    private bool _changed;

    private static Player Player => Rozaru.Player.Get()!;
    private SavedLoadout? Stored => Player.SavedLoadouts.ElementAtOrDefault((int)_currentLoadoutSlot);
    private bool IsActiveTeam => Player.Inventory.Teams?.ActiveSlot == _currentLoadoutSlot;

    protected override void OnCreated() => BuildButtons();

    public void Setup(Slot loadoutSlot)
    {
        (_currentLoadoutSlot, _changed) = (loadoutSlot, false);
        _teamTitle.SetLocalizationReference(LocalizationEntries.UI_TEAM_NR, (int)loadoutSlot);
        _editor.Setup(loadoutSlot, TeamSelectorUi.TeamHeroCount());
        _editor.RegisterCallbacks(null, null, (_, _, _) => OnHeroLoadoutChanged());
        _editor.SetCardCallbacks(OnHeroSelected, OnHoldHeroCard);
        _spells.Clear();
        _spells.AddRange(Stored?.Spells ?? []);
        ShowSpells();
        Show();
    }

    private void OnHeroSelected(CardBasic card)
    {
        if (card.CardSetup is HeroCardSetup hero && _editor.Toggle(hero.HeroId)) OnHeroLoadoutChanged();
    }

    private static void OnHoldHeroCard(CardBasic card)
    {
        if (card.CardSetup is HeroCardSetup) InspectHeroFullScreenModal.Open()?.SetHero(new LinkedList<CardSetup>([card.CardSetup]).First);
    }

    private void OnHeroLoadoutChanged()
    {
        _changed = true;
        Show();
    }

    private void ShowSpells()
    {
        foreach (var card in _spellCards) card.Object.Destroy();
        _spellCards.Clear();
        foreach (var spell in Player.Inventory.Spells)
        {
            if (NewCharacterAssets.Instance?.GetSpellAsset(spell.TypeId) is null) continue;
            var card = _spellTemplate.Instantiate<TeamSelectorCardDragItem>(_spellsRow);
            card.Item!.SetOnClickCallback(OnSpellSelected);
            card.Setup(CardSetup.CreateSpellCardFromInventory(spell.TypeId, CardSetup.NotSet, CardSetup.FormatType.Cross, null));
            card.SetDragItemState(_spells.Contains(spell.TypeId) ? State.NonDraggable : State.Draggable);
            _spellCards.Add(card);
        }
    }

    private void OnSpellSelected(CardBasic card)
    {
        if (card.CardSetup is not SpellCardSetup { SpellId: var spell }) return;
        if (!_spells.Remove(spell))
        {
            if (_spells.Count >= MostSpells) return;
            _spells.Add(spell);
        }
        card.Get<TeamSelectorCardDragItem>()!.SetDragItemState(_spells.Contains(spell) ? State.NonDraggable : State.Draggable);
        _changed = true;
        Show();
    }

    /// The first who can lead does.
    private static CharacterTypeId LeaderOf(IEnumerable<CharacterTypeId> heroes) => heroes.FirstOrDefault(id =>
        Player.Inventory.FindHero(id)?.PassivesOwned.Any(passive => World.GetPassiveDef(passive.Id)?.EnableWhen == PassiveDef.EnableType.Leader) == true);

    private SavedLoadout Read()
    {
        var team = _editor.GetCurrentLoadout();
        team.HeroLeader = LeaderOf(team.Heroes.Select(hero => hero.HeroId));
        team.Spells.AddRange(_spells);
        return team;
    }

    private void Show()
    {
        var team = Read();
        var heroes = team.Heroes.Select(hero => hero.HeroId).ToList();
        _heroesPowerText.SetNumber((long)MetaGameTools.CalcHeroesPower(heroes, team.HeroLeader, null, MetaGameTools.GetHeroSynergies(heroes, team.HeroLeader, null), false));
        ShowButtons();
    }

    private bool TryValidateTeamOrRevert()
    {
        int wanted = TeamSelectorUi.TeamHeroCount();
        if (Read().Heroes.Count == wanted) return true;
        TolvenarkFloatingTextManager.ShowToastText("wrong_team", LocalizationEntries.UI_INVALID_TEAM_HEROES_COUNT, wanted);
        Setup(_currentLoadoutSlot);
        return false;
    }

    /// A team that is stored is the one that fights.
    public void TrySaveChanges()
    {
        if (!_changed || !TryValidateTeamOrRevert()) return;
        _changed = false;
        var slot = _currentLoadoutSlot;
        var call = Player.APIClient.StoreSavedLoadout(new StoreSavedLoadoutRequest { Loadout = Read(), Slot = slot });
        Queue(GameActionWaitForServer.New(call, action =>
        {
            if (call.Response?.Error is { Error: not Error.Ok } error)
            {
                _changed |= slot == _currentLoadoutSlot;
                action.QueueFront(new GameActionWaitForModal(ErrorBroker.ReportServerError(error, call)));
                return;
            }
            TolvenarkFloatingTextManager.ShowToastText("loadout_stored", LocalizationEntries.MSG_LOADOUT_STORED);
            Player.UpdateSavedLoadoutsByServer(call.Response?.SavedLoadouts, "SavedLoadout stored");
            if (Player.Inventory.Teams?.ActiveSlot != slot) StoreTeamAsActive(slot);
            else Player.InvokeInventoryChanged();
        }));
    }

    private void StoreTeamAsActive(Slot slot)
    {
        var call = Player.APIClient.SetActiveTeam(new SetActiveTeamRequest { Slot = slot });
        Queue(GameActionWaitForServer.New(call, action =>
        {
            if (call.Response?.Error is { Error: not Error.Ok } error)
            {
                action.QueueAfter(new GameActionWaitForModal(ErrorBroker.ReportServerError(error, call)));
                return;
            }
            (Player.Inventory.Teams ??= new()).ActiveSlot = slot;
            Player.InvokeInventoryChanged();
            if (this.Exists()) ShowButtons();
        }));
    }

    private static void Queue(GameActionBase action)
    {
        Init.Instance!.GameActions.Queue(action);
        Init.Instance.GameActions.Start(false);
    }

    private void OnSelectTeamAsDefault()
    {
        if (_changed) TrySaveChanges();
        else if (TryValidateTeamOrRevert()) StoreTeamAsActive(_currentLoadoutSlot);
    }

    private void Turn(int by)
    {
        int last = Player.SavedLoadouts.Count - 1;
        if (last < 1) return;
        TrySaveChanges();
        Setup((Slot)(((int)_currentLoadoutSlot - 1 + by + last) % last + 1));
    }
}
