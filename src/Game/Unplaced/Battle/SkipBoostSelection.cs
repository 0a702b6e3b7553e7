/*
 * Makes random boost picks for an autoplaying player, in a single Update. It waits until there is
 * a placement run, drops any hero drag, picks up to the wanted number, and then reports itself
 * done.
 */
using Proto;

namespace Game.Battle;

/// Picks some boosts at once.
public sealed class SkipBoostSelection(PlayerGo player, List<BoostInstance> boostSelection, int numToSelect, bool showBoostVisuals) : AutoplayRunnerBase(player)
{
    /// <summary>
    /// A copy, because Update takes picked boosts out of it and the caller's list must stay whole.
    /// </summary>
    private readonly List<BoostInstance> _boostSelection = [.. boostSelection];
    private readonly int _numToSelect = numToSelect;
    private readonly bool _showBoostVisuals = showBoostVisuals;
    private bool _isDone;

    public override bool IsDone => _isDone;

    public override void Update()
    {
        if (_isDone || RunInPlacement is not { } run) return;
        Autoplay.CancelHeroDrag();
        for (int i = 0; i < _numToSelect && _boostSelection.Count > 0; i++)
        {
            int index = Rng.Range(0, _boostSelection.Count);
            var boost = _boostSelection[index];
            // The index counts within what is left: after taking 1 from A, B, C, the next 1 means
            // C. HandleBoostSelect gets these shrinking indices.
            _boostSelection.RemoveAt(index);
            _player.HandleBoostSelect(index, true);
            if (_showBoostVisuals) run.Boosts.StartBoostVisuals(boost, null, _player.Team);
        }
        Autoplay.OnAutoplayActivate();
        _isDone = true;
    }
}
