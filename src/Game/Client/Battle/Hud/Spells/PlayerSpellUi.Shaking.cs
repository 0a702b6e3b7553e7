using static Game.Battle.PlayerSpells;

namespace Game.Client;

/// Reminds the player of a spell that nobody uses, and tells that one can't be cast.
public sealed partial class PlayerSpellUi
{
    private const float RefusalTime = 0.5f;      // seconds

    private double _refusesUntil;                // seconds

    public void Refuse()
    {
        _refusesUntil = Clock.UnscaledTime + RefusalTime;
        ShowDescription(false);
    }

    private void UpdateShakeAnim(PlayerSpellState spell)
    {
        bool shakes = ShouldShake(spell);
        if (shakes == _animatedRoot.IsPlaying) return;
        _animatedRoot.Restart();
        if (!shakes) _animatedRoot.Pause();      // at its first frame
    }

    private bool ShouldShake(PlayerSpellState spell)
    {
        if (Clock.UnscaledTime < _refusesUntil) return true;
        if (!spell.CanAfford || spell.CurrentState != PlayerSpellState.State.Ready
            || _assignedPlayer?.ClientLevelScene?.LevelUi?.PlacementLayout is not { } layout) return false;
        if (layout.UnscaledTimeSinceLastSpellInteraction < SECONDS_SINCE_LAST_SPELL_INTERACTION_TO_ACTIVATE_SHAKE) return false;
        int room = _assignedPlayer.PlacementRpg?.CurrentRoomIndex ?? -1;
        return spell.RoomsCompletedOnLastUse == -1 || room - spell.RoomsCompletedOnLastUse >= ROOMS_SINCE_LAST_USE_TO_ACTIVATE_SHAKE;
    }

    public void ResetShakeAnim()
    {
        var moved = _animatedRoot.Transform;
        (moved.LocalPosition, moved.LocalRotation, moved.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        _animatedRoot.Reset();
    }
}
