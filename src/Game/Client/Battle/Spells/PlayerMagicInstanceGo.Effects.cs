namespace Game.Battle;

/// On the caster's client the cast has shown its effects before the server knew of it.
public sealed partial class PlayerMagicInstanceGo
{
    private VfxPlayArgs? PlayArgs => ClientLevelScene?.CreateVfxPlayArgs(_owner.ClientId);

    private void ShowStartVfx()
    {
        ClientLevelScene?.AddPredictedSpellUsage(_baseSpellAsset!);
        _spellVfxHandler = _owner.OnSpellMagicInstanceCreated(_runningSpellSpellVfxHandlerInstanceId, this);
        _delayStart = _spellVfxHandler is null ? 0 : MathF.Max(Globals.SPELL_CAST_DURATION - _spellVfxHandler.TimeSinceStarted, 0);
        if (_spellVfxHandler is null) _startVfx = Play(_spellDef.StartEffect, PlayArgs, true);
    }

    public override void ShowRunningVfx()
    {
        _shownRunningVfx = true;
        if (_spellVfxHandler is not null)
        {
            _spellVfxHandler.ShowRunningVfx();
            return;
        }
        _startVfx.RunToEnd();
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
