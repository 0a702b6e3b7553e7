/*
 * Turns the moments an act announces through Trigger into runs of up to three components, for
 * visuals, sound and vertical offset. A trigger without delay fires at once; the others wait in
 * _delayedTriggers until Tick has counted them down. The act has to call Tick for delays to pass,
 * and End or Reset before reuse, so that TriggerOnce accepts the same callers again.
 */
using Game.Client;

namespace Game.Battle;

/// Starts the authored effects, sounds and bobs of an ability at the moments that its act announces.
public sealed partial class ActTriggersComponent : ActComponent
{
    private readonly VfxComponent? _vfx;
    private readonly SfxComponent? _sfx;
    private readonly YOffsetComponent? _yOffset;
    private readonly TriggeredActComponentDef[] _triggers;
    private readonly List<(TriggeredActComponentDef Trigger, float Timer)> _delayedTriggers = [];       // seconds left
    private readonly HashSet<object> _alreadyTriggered = [];

    public ActTriggersComponent(TriggeredActComponentDef[] triggers, CharacterGo character, ActBase actBase) : base(character, actBase)
    {
        _triggers = triggers;
        // Each component exists only if some trigger has its part. Fire relies on this when it
        // uses the components without a null check.
        if (Array.Exists(triggers, trigger => trigger.Vfx is not null)) _vfx = new VfxComponent(character, actBase);
        if (Array.Exists(triggers, trigger => trigger.Sfx is not null)) _sfx = new SfxComponent(character, actBase);
        if (Array.Exists(triggers, trigger => trigger.YOffset is not null)) _yOffset = new YOffsetComponent(character, actBase);
    }

    public void Trigger(TriggerType type)
    {
        foreach (var trigger in _triggers)
        {
            if (trigger.TriggerOn != type) continue;
            if (trigger.Delay > 0) _delayedTriggers.Add((trigger, trigger.Delay));
            else Fire(trigger);
        }
    }

    /// Once a run for each caller.
    public void TriggerOnce(TriggerType type, object? caller)
    {
        // A null caller isn't remembered, so it triggers each time. The set holds callers only,
        // not types: a caller that has used one type is refused for another until Reset.
        if (caller is null || _alreadyTriggered.Add(caller)) Trigger(type);
    }

    public void Reset()
    {
        _delayedTriggers.Clear();
        _alreadyTriggered.Clear();
    }

    public void Tick()
    {
        // Goes by index because the shortened time is written back into the list, which a foreach
        // wouldn't survive.
        for (int i = 0; i < _delayedTriggers.Count; i++)
        {
            var (trigger, timer) = _delayedTriggers[i];
            timer -= Dt.Fixed;
            _delayedTriggers[i] = (trigger, timer);
            if (timer <= 0) Fire(trigger);
        }
        // Goes backwards, so that a removal doesn't shift entries still to be checked.
        for (int i = _delayedTriggers.Count - 1; i >= 0; i--)
            if (_delayedTriggers[i].Timer <= 0) _delayedTriggers.RemoveAt(i);

        _vfx?.Tick();
        _sfx?.Tick();
        _yOffset?.Tick();
    }

    public void End()
    {
        _vfx?.End();
        _sfx?.End();
        _yOffset?.End();
        // Delayed triggers that haven't fired by now are dropped.
        Reset();
    }

    public void PackUpdate(TypedBinaryWriter w)
    {
        foreach (var component in GetAllTriggeredComponents()) component.PackUpdate(w);
    }

    public void UnpackUpdate(TypedBinaryReader r)
    {
        foreach (var component in GetAllTriggeredComponents()) component.UnpackUpdate(r);
    }

    /// <summary>
    /// The order is part of the network format: nothing marks which component's data comes next, so
    /// writer and reader need the same components in the same order.
    /// </summary>
    public IEnumerable<TriggeredActComponentBase> GetAllTriggeredComponents()
    {
        if (_vfx is not null) yield return _vfx;
        if (_sfx is not null) yield return _sfx;
        if (_yOffset is not null) yield return _yOffset;
    }

    private void Fire(TriggeredActComponentDef trigger)
    {
        if (trigger.Vfx is not null) _vfx!.Run(trigger);
        if (trigger.Sfx is not null) _sfx!.Run(trigger);
        if (trigger.YOffset is not null) _yOffset!.Run(trigger);
    }
}
