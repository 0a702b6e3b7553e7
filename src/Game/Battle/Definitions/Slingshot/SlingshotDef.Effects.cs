/*
 * Gathers the visual effects that are set in a slingshot definition: the flight's own come first,
 * then those of each trigger in array order, action by action. OfType drops the nulls, so an unset
 * one takes no number.
 */
namespace Game.Battle;

public sealed partial class SlingshotDef
{
    /// In an order that server and client share: they number the effects by it.
    public IEnumerable<VfxSetupDef> GetAllVfxSetups() =>
        new[] { Trajectory?.Effect, OnHitCharacter?.Effect, OnHitScaffold?.Effect, OnHitLevelEdge?.Effect, OnEnd?.Effect, OnEnd?.WarpToValidPositionEffect }
            .OfType<VfxSetupDef>()
            .Concat((Triggers ?? []).SelectMany(trigger => trigger.GetAllSpecializations()).SelectMany(kind => kind.GetAllVfxSetups()));
}

public sealed partial class SlingshotTriggerDef
{
    /// <summary>
    /// Moving an entry here renumbers effects, so server and client need the same order.
    /// </summary>
    public IEnumerable<ISlingshotTriggerSpecialization> GetAllSpecializations() =>
        new ISlingshotTriggerSpecialization?[] { ChainBounce, Animation, Vfx, RangedAttack, ResolvePower, LoopTheLoop }
            .OfType<ISlingshotTriggerSpecialization>();
}
