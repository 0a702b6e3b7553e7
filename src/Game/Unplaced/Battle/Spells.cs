/*
 * Reports how far a spell's magic has come, from 0 to 1, and runs the setup of the objects that
 * carry it. The two public Setup methods each call their own PreSetup, then the shared Setup with
 * the parcel, then PostSetup. The shared Setup finds the target and hands it to the magics, whose
 * _timer later drives GetProgressNorm.
 */
using Game.Client;

namespace Game.Battle;

public sealed partial class ArrowMagic
{
    /// <summary>
    /// With a Delay of 2 and a _timer of 0.5 this gives 0.25, and from 2 on it stays at 1. A Delay
    /// of 0 counts as done, which also avoids a division by zero.
    /// </summary>
    public override float GetProgressNorm() => _arrowMagicDef.Delay > 0 ? MathF.Min(_timer / _arrowMagicDef.Delay, 1) : 1;
}

public sealed partial class InstantMagic
{
    public override float GetProgressNorm() => _instantMagicDef.Delay > 0 ? MathF.Min(_timer / _instantMagicDef.Delay, 1) : 1;
}

public abstract partial class MagicBase
{
    public virtual float GetProgressNorm() => 0;
    public void AddTarget(CharacterGo target) => _targets.Add(target);
}

public abstract partial class MagicInstanceGo
{
    protected void Setup(MagicInstanceSetupParcel parcel)
    {
        PreTargetSetup(parcel.spellId, parcel.pos, parcel.dir, parcel.altitude, parcel.tagsToPassAlong, parcel.modIds, parcel.overriddenFollowType);

        // The id is kept even when no character is found for it; then no magic gets a target and
        // SetupFollowing receives null.
        _targets = [parcel.targetId];
        var target = FindCharacter(parcel.targetId);
        if (target is not null)
            foreach (var magic in _magic) magic.AddTarget(target);

        SetupFollowing(target);
    }
}

public sealed partial class OtherMagicInstanceGo
{
    public void Setup(SyncedObjectId casterSyncedObjectId, CharacterLevel? casterLevel, MagicInstanceSetupParcel parcel)
    {
        PreSetup(casterSyncedObjectId, casterLevel);
        Setup(parcel);
        PostSetup(parcel.spellId);
    }
}

public sealed partial class PeriodicMagic
{
    /// <summary>
    /// Each phase fills an equal share of the result, whatever its length. With phases of 1 and 3
    /// seconds, 1.5 seconds into the second gives (0.5 + 1) / 2 = 0.75. An empty list gives 1
    /// before Count could divide by zero.
    /// </summary>
    public override float GetProgressNorm() =>
        !_hasStarted
            ? 0 : _currentPhase >= _phases.Count ? 1 : ((_phases[_currentPhase] > 0 ? _timer / _phases[_currentPhase] : 1) + _currentPhase) / _phases.Count;
}

public sealed partial class PlayerMagicInstanceGo
{
    public void Setup(PlayerGo owner, SpellVfxHandlerInstanceId runningSpellSpellVfxHandlerInstanceId, float networkDelay, float level, int aspectLevel,
        MagicInstanceSetupParcel parcel)
    {
        PreSetup(owner, runningSpellSpellVfxHandlerInstanceId, level, aspectLevel);
        Setup(parcel);
        PostSetup(parcel.spellId, networkDelay);
    }
}

public sealed partial class SummonMagic
{
    public override float GetProgressNorm() => _summonMagicDef.Delay > 0 ? MathF.Min(_timer / _summonMagicDef.Delay, 1) : 1;
}

public sealed partial class TriggerMagic
{
    public override float GetProgressNorm() => _triggerMagicDef.Timeout > 0 ? MathF.Min(_timer / _triggerMagicDef.Timeout, 1) : 1;
}
