/*
 * Plays the start, running and stop effects of a spell on a client, by one of two routes.
 * ShowStartVfx asks the owner for the handler of the cast: if there is one, it already shows the
 * effects, and the later calls go through to it. Without one, the spell plays its own effects,
 * keeps their handles here and marks the place. The choice holds for the later calls, so
 * ShowStartVfx has to come first.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle;

/// On the caster's client the cast has shown its effects before the server knew of it.
public sealed partial class PlayerMagicInstanceGo
{
    private const float LeastMark = 80;      // world units

    private static readonly Color _foesColor = new(0.9f, 0.27f, 0.23f, 1);

    private VfxHandle _mark;

    private bool IsFoes =>
        ClientLevelScene is { LocalPlayer: { } player } scene
            && scene.GameMode.GetTeamUiAttitude(player.Team, _owner.Team) == CharacterGo.UiOwnerAttitude.Hostile;
    private VfxPlayArgs? PlayArgs => ClientLevelScene?.CreateVfxPlayArgs(_owner.ClientId);

    private void ShowStartVfx()
    {
        ClientLevelScene?.AddPredictedSpellUsage(_baseSpellAsset!);
        _spellVfxHandler = _owner.OnSpellMagicInstanceCreated(_runningSpellSpellVfxHandlerInstanceId, this);
        // Only the rest of the cast time is left to wait: if the cast lasts 1 and the handler
        // began 0.3 ago, 0.7 remains, and a handler older than that gives 0.
        _delayStart = _spellVfxHandler is null ? 0 : MathF.Max(Globals.SPELL_CAST_DURATION - _spellVfxHandler.TimeSinceStarted, 0);
        if (_spellVfxHandler is not null) return;
        _startVfx = Play(_spellDef.StartEffect, PlayArgs, true);
        PostSound(ref _spellDef.CastSound, "CastSound");
        _mark = MarkPlace();
    }

    /// Shows at once where the player tapped, also where the spell will meet nobody.
    private RootVfx? MarkPlace()
    {
        if (ClientLevelScene?.Effects?.BorrowEffect(GlobalEffectId.UiSpellPlace) is not { } mark) return null;
        float radius = CatchArea.AreaShape switch { CatchArea.Shape.Circle => CatchArea.CircleRadius, CatchArea.Shape.Line => CatchArea.LineWidth / 2, _ => 0 };
        mark.SetParameter(MathF.Max(radius, LeastMark));
        if (mark.GetFirstComponentInChildrenCached<SpriteRenderer>() is { } area) area.Color = IsFoes ? _foesColor : _baseSpellAsset!.spellCircleColor;
        mark.Play(Position + SceneOffset);
        return mark;
    }

    public override void ShowRunningVfx()
    {
        _shownRunningVfx = true;
        if (_spellVfxHandler is not null)
        {
            _spellVfxHandler.ShowRunningVfx();
            return;
        }
        // Ends the place mark too, as that lasts only as long as the start effect.
        StopStartVfx(false);
        _runningVfx = Play(_spellDef.RunningEffect, PlayArgs, true);
    }

    public override void ShowStopVfx()
    {
        _shownStopVfx = true;
        if (_spellVfxHandler is not null) _spellVfxHandler.ShowStopVfx();
        else _stopVfx = Play(_spellDef.StopEffect, PlayArgs, false);
    }

    public override RootVfx? GetRunningVfx()
    {
        AssertIsClient();
        return (_spellVfxHandler?.RunningVfx ?? _runningVfx).Playing;
    }

    public override void StopStartVfx(bool instant)
    {
        AssertIsClient();
        (_spellVfxHandler?.StartVfx ?? _startVfx).End(instant);
        _mark.End(instant);
    }

    public override void StopRunningVfx(bool instant)
    {
        AssertIsClient();
        (_spellVfxHandler?.RunningVfx ?? _runningVfx).End(instant);
    }

    public override void StopStopVfx(bool instant)
    {
        AssertIsClient();
        (_spellVfxHandler?.StopVfx ?? _stopVfx).End(instant);
    }
}
