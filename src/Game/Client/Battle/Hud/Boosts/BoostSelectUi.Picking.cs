/*
 * Handles a press on an option: it tells the player object, then either renumbers the options that
 * are left or, after the last pick, ends the selection.
 */
using Game.Floor;

namespace Game.Client;

/// One pick after another.
public sealed partial class BoostSelectUi
{
    /// `index` is the option's place among those that are left, as on the server.
    public void OnPressOption(int index)
    {
        if (_currentState != State.SelectingBoosts || index < 0 || index >= _remainingOptionUis.Count) return;
        var option = _remainingOptionUis[index];
        BattleLessons.Finish(BattleLesson.Pick);
        _assignedPlayer!.HandleBoostSelect(index, !PlaceHeroesAfterSelection);
        if (_showBoostVisuals) Run?.Boosts.StartBoostVisuals(option.BoostInstance, option.Rect, _assignedPlayer.Team);

        if (--_numStillToChoose > 0)
        {
            option.SetUnclickable();
            _remainingOptionUis.RemoveAt(index);
            // Taking 1 out of 0, 1, 2 leaves the old 2 with index 1, while the taken card keeps
            // -1, which OnPressOption ignores.
            foreach (var known in _optionUis) known.SetIndex(-1);
            for (int i = 0; i < _remainingOptionUis.Count; i++) _remainingOptionUis[i].SetIndex(i);
            ShowNumToChoose();
            return;
        }
        _currentState = State.Hidden;
        GlobalAudioHandler.Instance?.HoldSongDown(false);
        Run?.OnLastBoostOfSelectionChosen();
    }

    /// For those who let the game play.
    public void PressRandomBoosts()
    {
        // Options can run out before the picks do, so an empty list must end the loop too.
        while (_currentState == State.SelectingBoosts && _numStillToChoose > 0 && _remainingOptionUis.Count > 0)
            OnPressOption(Rng.Range(0, _remainingOptionUis.Count));
    }
}
