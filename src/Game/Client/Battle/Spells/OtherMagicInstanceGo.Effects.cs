/*
 * Plays the start, running and stop effects of a spell and keeps a handle for each, so that each
 * can be ended by itself. The flags are set even if nothing could be played, which keeps the base
 * class from trying again.
 */
using Game.Client;

namespace Game.Battle;

public sealed partial class OtherMagicInstanceGo
{
    private void ShowStartVfx()
    {
        var scene = ClientLevelScene;
        scene?.AddPredictedSpellUsage(_baseSpellAsset!);
        _startVfx = Play(Tweaked(_spellDef.StartEffect), scene?.CreateVfxPlayArgs(ClientId.Nobody), true);
    }

    /// Where both are the same, the start effect goes on.
    public override void ShowRunningVfx()
    {
        _shownRunningVfx = true;
        var running = Tweaked(_spellDef.RunningEffect);
        // When the paths match, _runningVfx is not set, and it takes StopStartVfx to end the
        // effect.
        if (running.Path != Tweaked(_spellDef.StartEffect).Path) _runningVfx = Play(running, null, true);
    }

    public override void ShowStopVfx()
    {
        _shownStopVfx = true;
        _stopVfx = Play(Tweaked(_spellDef.StopEffect), null, false);
    }

    public override RootVfx? GetRunningVfx() => _runningVfx.Playing;
    public override void StopStartVfx(bool instant) => _startVfx.End(instant);
    public override void StopRunningVfx(bool instant) => _runningVfx.End(instant);
    public override void StopStopVfx(bool instant) => _stopVfx.End(instant);
}
