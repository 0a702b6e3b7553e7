/*
 * Turns due triggers into sync triggers that make clients play animations and effects. Both
 * controllers only add to the results they are given and leave segment and distance as they are,
 * so their place among other controllers does not change the flight. Each entry carries the
 * distance travelled at the event, which tells clients when to show it.
 */
namespace Game.Battle;

public sealed class SlingshotAnimationController(CharacterGo character, SlingshotActV2 slingshotAct, SlingshotAnimationDef def)
    : SlingshotSubControllerBase(character, slingshotAct)
{
    private readonly SlingshotAnimationDef _def = def;

    public override SlingshotTriggerResults OnTrigger(in SlingshotTriggerParams triggerParams, SlingshotTriggerDef? triggerDef,
        SlingshotTriggerResults resultsSoFar)
    {
        float distance = triggerParams.DistanceTravelled;
        // Pose and impact are independent: a def can ask for both, one or neither.
        if (!string.IsNullOrEmpty(_def.Pose))
            resultsSoFar.AddSyncTrigger(SlingshotSyncTrigger.CreateAnimation(distance, _def.Pose, _def.RestartIfAlreadyPlaying));
        if (_def.ImpactStrength > 0) resultsSoFar.AddSyncTrigger(SlingshotSyncTrigger.CreateImpactAnimation(distance, Vector3.Zero, _def.ImpactStrength));
        return resultsSoFar;
    }
}

public sealed class SlingshotVfxController(CharacterGo character, SlingshotActV2 slingshotAct, SlingshotVfxDef def)
    : SlingshotSubControllerBase(character, slingshotAct)
{
    private readonly SlingshotVfxDef _def = def;

    public override SlingshotTriggerResults OnTrigger(in SlingshotTriggerParams triggerParams, SlingshotTriggerDef? triggerDef,
        SlingshotTriggerResults resultsSoFar)
    {
        // The aim is taken once, from the hero's place and facing at the event, and shared by the
        // effects of the def. The two cases differ just in whether the 3D or the ground direction
        // is used; other values give NoneResults, for the check below to judge.
        var aim = _def.PlayVfxAt switch
        {
            SlingshotVfxDef.VfxAimType.SelfAimForward3D => AimResult.Create(_character, _character.Position3D, _character.Forward3D, CatchArea.None),
            SlingshotVfxDef.VfxAimType.SelfAimForward => AimResult.Create(_character, _character.Position3D, _character.Forward, CatchArea.None),
            _ => AimResult.NoneResults,
        };
        if (aim.IsValid())
            foreach (var vfx in _def.Vfx ?? []) resultsSoFar.AddSyncTrigger(SlingshotSyncTrigger.CreateVfx(triggerParams.DistanceTravelled, vfx, aim));
        return resultsSoFar;
    }
}
