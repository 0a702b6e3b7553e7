/*
 * Plays the parts of a cut that are only seen: effects, visibility and banners. Every Run does
 * nothing on the server, and as IsDone stays that of the base, the cut moves on at once. Starting
 * and stopping effects share the blackboard's lists, from which MiniCutPlayer.Stop ends what is
 * left.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle.MiniCuts;

internal sealed class CmdStartVfxRunner(StartVfxCmdDef _cmd) : CommandRunnerBase
{
    public override void Run()
    {
        if (_levelGo.IsServer) return;
        foreach (var actor in GetActors(_cmd.Actors))
        {
            var effect = new VfxSetupDef { Vfx = _cmd.Vfx, AttachPoint = _cmd.AttachPoint, DisplayUnder = _cmd.DisplayUnder, FlipX = _cmd.FlipX,
                FlipY = _cmd.FlipY };
            // The very object that is played is kept, so that MiniCutPlayer.Stop can hand it to
            // StopEffect.
            _blackboard.StartedAttachedVfx.GetOrAdd(actor, () => []).Add(effect);
            actor.PlayEffect(effect);
        }
    }
}

internal sealed class CmdStopVfxRunner(StopVfxCmdDef _cmd) : CommandRunnerBase
{
    public override void Run()
    {
        if (_levelGo.IsServer) return;
        var stopped = new VfxSetupDef { Vfx = _cmd.Vfx, AttachPoint = _cmd.AttachPoint };
        foreach (var actor in GetActors(_cmd.Actors))
        {
            // Flips and DisplayUnder are not compared. The actor is told to stop even if nothing
            // was recorded.
            if (_blackboard.StartedAttachedVfx.TryGetValue(actor, out var started))
                started.RemoveAll(effect => effect.AttachPoint == _cmd.AttachPoint && effect.Vfx.Equals(_cmd.Vfx));
            actor.StopEffect(stopped);
        }
    }
}

internal sealed class CmdSetCharacterVisibleRunner(SetCharacterVisibleCmdDef _cmd) : CommandRunnerBase
{
    public override void Run()
    {
        if (_levelGo.IsServer) return;
        // GetActors checks for life only under Everyone; the Heroes filter lets the fallen
        // through.
        foreach (var actor in GetActors(_cmd.Actors))
            if (actor.IsActiveAndNotDead)
            {
                actor.SetVisible(_cmd.Show);
                actor.SetUiVisible(_cmd.ShowCharacterUi);
            }
    }
}

/// Shows a banner to the players that the cut is for.
internal sealed class CmdSkeletalAnimRunner(SkeletalAnimCmdDef _cmd) : CommandRunnerBase
{
    public override void Run()
    {
        if (!_levelGo.IsServer && IsTeamInMask(_levelGo.LocalTeam, _teamMask)) _levelGo.ShowSkeletalAnimation(_cmd);
    }
}
