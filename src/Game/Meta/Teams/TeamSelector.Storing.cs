using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;

namespace Game.Meta;

public sealed partial class TeamSelector
{
    private bool TryValidateTeamOrRevert()
    {
        if (!_team.Contains(0)) return true;
        TolvenarkFloatingTextManager.ShowToastText("wrong_team", LocalizationEntries.UI_INVALID_TEAM_HEROES_COUNT, _team.Count);
        Revert();
        SetTeamVisualAsActive(IsActiveTeam);
        return false;
    }

    /// A team that is stored is the one that fights.
    public void TrySaveChanges()
    {
        if (!_changed || !TryValidateTeamOrRevert()) return;
        _changed = false;
        var team = new SavedLoadout { Heroes = { _team.Select(hero => new SavedLoadout.Types.SavedLoadoutHero { HeroId = hero }) }, Spells = { _spells },
            HeroLeader = _leader };
        Ask.Backend(Player.APIClient.Queue(Operations.StoreSavedLoadout, new() { Loadout = team, Slot = _currentLoadoutSlot }), _ =>
        {
            TolvenarkFloatingTextManager.ShowToastText("loadout_stored", LocalizationEntries.MSG_LOADOUT_STORED);
            if (!IsActiveTeam) StoreTeamAsActive();
            else Player.InvokeInventoryChanged();
        }, failed: () => _changed = true);
    }

    private void StoreTeamAsActive() => Ask.Backend(Player.APIClient.Queue(Operations.SetActiveTeam, new() { Slot = _currentLoadoutSlot }), _ =>
    {
        (Player.Inventory.Teams ??= new()).ActiveSlot = _currentLoadoutSlot;
        if (this.Exists())
        {
            _selectTeamAsActiveCallback?.Invoke(this);
            SetTeamVisualAsActive(true);
        }
        Player.InvokeInventoryChanged();
    });

    /// Storing chooses the team, too.
    private void OnSelectTeamAsDefault()
    {
        bool isStored = _changed && !_team.Contains(0);
        if (_state == Proto.LoadoutModalState.Types.State.ShowingHeroes) OnShowHeroesClicked();
        else TrySaveChanges();      // the backend may have refused it before
        if (!isStored && TryValidateTeamOrRevert()) StoreTeamAsActive();
    }
}
