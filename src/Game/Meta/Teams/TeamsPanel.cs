/*
 * Stacks a TeamSelector for each saved team in a scroll view and keeps at most one of them chosen
 * as open. The selectors report through two callbacks: one when a list starts to open or close,
 * the other when a team becomes the active one. Opening a list closes the former one and scrolls
 * the new one to the top.
 */
using Engine.Ui;
using Game.Floor;
using State = Proto.LoadoutModalState.Types.State;

namespace Game.Meta;

/// The saved teams, one below the other. One of them at a time is open for changes.
public sealed class TeamsPanel : InventorySubPanelBase
{
    private const float ScrollTime = 0.75f, OpenTop = 8;      // seconds, logical units

    private readonly List<TeamSelector> _teamSelectors = [];
    /// <summary>
    /// The open one is forgotten as soon as it begins to close, not when it is shut.
    /// </summary>
    private TeamSelector? _currentlyOpenSelector, _currentActiveTeam;
    private ScrollView _scroll = null!;

    public override MenuPanel TutorialPanelId => MenuPanel.Teams;

    protected override void OnCreated()
    {
        base.OnCreated();
        _scroll = Kit.Scroll(Rect, 16);
    }

    public override void OnPlayerInventoryChanged()
    {
        MakeSelectors();
        foreach (var selector in _teamSelectors) selector.RefreshVisuals();
    }

    private void MakeSelectors()
    {
        int count = (Rozaru.Player.Get()?.SavedLoadouts.Count ?? 0) - 1;      // slots begin at 1
        // Adds the missing selectors and leaves the others with their edits. Four loadouts give
        // slots 1 to 3; without a player the count is -1 and nothing is made.
        for (int i = _teamSelectors.Count; i < count; i++)
        {
            _teamSelectors.Add(TeamSelector.Create(_scroll.Content!));
            _teamSelectors[i].Setup(i + 1, OnSelectorStateSwitching, OnSelectTeamAsActive);
        }
    }

    public void OnSelectTeamAsActive(TeamSelector selector)
    {
        if (_currentActiveTeam != selector) _currentActiveTeam?.SetTeamVisualAsActive(false);
        _currentActiveTeam = selector;
    }

    public void OnSelectorStateSwitching(TeamSelector selector, State nextState)
    {
        if (nextState == State.ShowingHeroes)
        {
            // A list still opening turns back later and reports its closing then. The comparison
            // below keeps that late call from clearing the new selector.
            if (_currentlyOpenSelector != selector) _currentlyOpenSelector?.CloseList();
            _currentlyOpenSelector = selector;
            MoveTo(selector);
        }
        else if (_currentlyOpenSelector == selector) _currentlyOpenSelector = null;
    }

    /// Its place is asked again and again: lists above and below it move meanwhile.
    private void MoveTo(TeamSelector selector)
    {
        float from = _scroll.Offset.Y;
        // Two moves at once would both write the offset.
        Tweens.Kill(this);
        Tweens.Value(0, 1, ScrollTime, share =>
        {
            // The offset that would bring the selector to the top, in the scroll view's own units.
            // With offset 100, tops at 900 and 600 and scale 2, it is 100 + 150 - 8 = 242; halfway
            // from 100 that gives 171.
            float top = _scroll.Offset.Y + (_scroll.Rect.GetWorldAABox().YMax - selector.Rect.GetWorldAABox().YMax) / _scroll.Transform.WorldScale.Y - OpenTop;
            _scroll.Offset = new Vector2(0, Math.Clamp(Maths.Lerp(from, top, share), 0, _scroll.Range.Y));
        }).SetTarget(this);
    }

    public void EditActiveTeam()
    {
        // Makes the selectors first, since the active team becomes known through their Setup.
        OnPlayerInventoryChanged();
        // A list already open is left alone; if it were the active team's, the toggle would close
        // it.
        if (_currentlyOpenSelector is null) _currentActiveTeam?.OnShowHeroesClicked();
    }

    public override void OnLeave()
    {
        base.OnLeave();
        // Leaving does not close an open list, so its changes are handed over here.
        foreach (var selector in _teamSelectors) selector.TrySaveChanges();
    }
}
