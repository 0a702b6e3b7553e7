/*
 * Shows the start, running and stop effects of one cast at a fixed place, and lends out their
 * handles. ShowStartVfx or StealDragVfx begins it, ShowRunningVfx and ShowStopVfx follow, and
 * IsDone tells when the last effect has ended. Each new effect comes from Make, which borrows it,
 * sets it up and plays it. The id taken at construction tells this cast from the player's others.
 */
using Game.Battle;

namespace Game.Client;

/// Finds the cast that a spell belongs to, on the caster's client. Counts up to 255 and starts again at 1.
public enum SpellVfxHandlerInstanceId : byte { NONE }

/// Shows the effects of the local player's cast, from the moment when the card is dropped.
public sealed partial class SpellVfxHandler
{
    private static SpellVfxHandlerInstanceId _nextSpellVfxHandlerInstanceId = (SpellVfxHandlerInstanceId)1;

    private readonly double _startedAt = Clock.Time;
    private readonly PlayerGo _parent;
    private readonly NewSpellAsset _spell;
    private readonly Vector2 _pos;
    private readonly VfxPlayArgs _vfxPlayArgs;
    private MagicInstanceGo? _magicInstance;
    private VfxHandle _startVfx, _dragSpellUi, _runningVfx, _stopVfx;
    private bool _stopCalled;

    public SpellVfxHandler(PlayerGo parent, NewSpellAsset spell, Vector2 pos, VfxPlayArgs vfxPlayArgs)
    {
        (_parent, _spell, _pos, _vfxPlayArgs) = (parent, spell, pos, vfxPlayArgs);
        // The byte wraps from 255 to 0, which is NONE, so that value is skipped: after 255 comes
        // 1.
        if (_nextSpellVfxHandlerInstanceId == SpellVfxHandlerInstanceId.NONE) _nextSpellVfxHandlerInstanceId++;
        SpellVfxHandlerInstanceId = _nextSpellVfxHandlerInstanceId++;
        parent.ClientLevelScene?.AddPredictedSpellUsage(spell);
    }

    public SpellVfxHandlerInstanceId SpellVfxHandlerInstanceId { get; }
    public float TimeSinceStarted => (float)(Clock.Time - _startedAt);
    /// <summary>
    /// False until ShowStopVfx has run, as an empty handle before that would look like an effect
    /// that has ended.
    /// </summary>
    public bool IsDone => _stopCalled && _stopVfx.Playing is null;
    public VfxHandle StartVfx => _startVfx;
    public VfxHandle RunningVfx => _runningVfx;
    public VfxHandle StopVfx => _stopVfx;

    /// Without a start effect the card's own one goes on. False leaves it to the caller.
    public bool StealDragVfx(RootVfx? dragSpellUi)
    {
        // True means that the drag effect now belongs to this handler, which stops it when the
        // running effect begins.
        if (_spell.Def.StartEffect.IsSet) return false;
        _dragSpellUi = dragSpellUi;
        return true;
    }

    public void SetMagicInstance(MagicInstanceGo magicInstance) => _magicInstance = magicInstance;

    public void ShowStartVfx()
    {
        _startVfx = Make(_spell.Def.StartEffect);
        AudioEventHandler.Instance?.PostAudioEvent(ref _spell.Def.CastSound, "_spellAsset.Def.CastSound", _parent.Object);
    }

    public void ShowRunningVfx()
    {
        _dragSpellUi.Stop();
        // An effect that serves as both goes on without a restart. The start handle is emptied, or
        // StopStartVfx would end the effect that is now the running one.
        if (_spell.Def.StartEffect.IsSet && _spell.Def.StartEffect.Path == _spell.Def.RunningEffect.Path)
        {
            (_runningVfx, _startVfx) = (_startVfx, default);
            return;
        }
        StopStartVfx();
        _runningVfx = Make(_spell.Def.RunningEffect);
    }

    public void StopStartVfx() => _startVfx.RunToEnd();

    public void ShowStopVfx()
    {
        if (_stopCalled) return;
        _stopCalled = true;
        _stopVfx = Make(_spell.Def.StopEffect);
    }

    public void Cleanup() { }

    private RootVfx? Make(VfxRefDef reference)
    {
        // Comes before the check, so that a tweak decides whether there is an effect at all. What
        // is made before SetMagicInstance gets no tweak.
        if (_magicInstance?.Source is { VisualTweaks: { } tweaks }) reference = tweaks.TweakVfx(reference);
        if (!reference.IsSet || _parent.ClientLevelScene?.Effects?.BorrowEffect(reference) is not { } effect) return null;

        effect.SetParameter(Targeting.GetCatchAreaForSpell(_spell.Def, null).GetEffectParameter());
        effect.SetDirection(_parent.LevelScene.GameMode.GetMirrorWorldTeamDirectionVector(_parent.Team));
        effect.SetArgs(_vfxPlayArgs);
        effect.Play(_pos + _parent.SceneOffset);
        return effect;
    }
}
