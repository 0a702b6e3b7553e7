/*
 * Plays the effects of a teleport stage by stage. Each trigger asks IsFirst, which marks the group
 * in `_shown`, so calling a trigger again plays nothing more. Whether the server has already moved
 * the character decides if a stored position must be passed along.
 */
namespace Game.Battle;

/// Each group of effects plays once, where the character is or was.
public sealed partial class TeleportAct
{
    [Flags]
    private enum EffectGroups { None = 0, Start = 1, TeleportStart = 2, TeleportEnd = 4, PowerTime = 8 }

    private EffectGroups _shown;

    private bool IsFirst(EffectGroups group)
    {
        bool isFirst = (_shown & group) == 0;
        _shown |= group;
        return isFirst;
    }

    private void TriggerStartEffect()
    {
        if (IsFirst(EffectGroups.Start)) TriggerAndTrackVfx(_def.StartEffects, _direction, NoParameter);
    }

    private void TriggerTeleportStartEffect()
    {
        if (!IsFirst(EffectGroups.TeleportStart)) return;
        // After the move the character stands at its destination, so the start has to be given as
        // a position.
        if (_serverHasTeleported) TriggerAndTrackVfx(_startPosition, _def.TeleportStartEffects, _direction);
        else TriggerAndTrackVfx(_def.TeleportStartEffects, _direction, NoParameter);
    }

    private void TriggerTeleportEndEffect()
    {
        // The server is asked first, so a call before the move leaves the group unmarked and a
        // later call can still play it.
        if (_serverHasTeleported && IsFirst(EffectGroups.TeleportEnd))
            TriggerAndTrackVfx(_def.TeleportEndEffects, _lastProcessedAimResult.Direction, NoParameter);
    }

    private void TriggerPowerTimeEffect()
    {
        if (!IsFirst(EffectGroups.PowerTime)) return;
        if (_serverHasTeleported) TriggerAndTrackVfx(_def.PowerTimeEffects, _lastProcessedAimResult.Direction, NoParameter);
        else TriggerAndTrackVfx(_endPosition, _def.PowerTimeEffects, _lastProcessedAimResult.Direction);
    }
}
