/*
 * Shows a spell's effects and plays its sounds as it starts, hits, ends and despawns. ShowStart,
 * ShowEnd and ShowDespawn decide what is due, and the virtual methods do it for each kind of
 * spell. The flags _shownRunningVfx and _shownStopVfx keep a phase from being shown twice, so an
 * override that shows one has to set its flag. Effects on characters are gathered in
 * _characterVfx, to be stopped together and trimmed once they have ended.
 */
using Game.Client;

namespace Game.Battle;

/// What a player sees and hears of a spell.
public abstract partial class MagicInstanceGo
{
    /// <summary>
    /// An override must not call the base, which throws here and in the next three.
    /// </summary>
    public virtual void StopStartVfx(bool instant) => throw new NotImplementedException();
    public virtual RootVfx? GetRunningVfx() => throw new NotImplementedException();
    public virtual void StopRunningVfx(bool instant) => throw new NotImplementedException();
    public virtual void StopStopVfx(bool instant) => throw new NotImplementedException();
    public virtual void ShowStopVfx() => AssertIsClient();
    public virtual void ShowRunningVfx() => AssertIsClient();

    /// <summary>
    /// The check covers the sound as well, so it is heard only with the first showing.
    /// </summary>
    private void ShowStart()
    {
        if (_shownRunningVfx) return;
        ShowRunningVfx();
        PostSound(ref _baseSpellAsset!.Def.HitSound, "_spellAsset.Def.HitSound");
    }

    private void ShowEnd()
    {
        if (!_shownStopVfx) ShowStopVfx();
        StopRunningVfx(false);
    }

    /// <summary>
    /// An instant kill cuts everything off and shows nothing new. Any other request first catches
    /// up on the start and then the stop effect, so that even a spell that ends at once is seen.
    /// </summary>
    private void ShowDespawn(KillRequest request)
    {
        if (request == KillRequest.None) return;
        bool instant = request == KillRequest.InstantKill;
        if (!instant) ShowStart();
        StopStartVfx(instant);
        StopRunningVfx(instant);
        StopCharacterVfx(instant);
        if (instant)
        {
            StopStopVfx(true);
            return;
        }
        if (!_shownStopVfx) ShowStopVfx();
        // Nothing is left to track if the spell has no stop effect or it is already over.
        if (_stopVfx.Playing is not { } stop) return;
        ClientLevelScene?.Effects?.TrackEffect(stop, EffectPool.TrackingCategory.Magic);
        if (stop.Playback == RootVfx.PlaybackType.Endless) stop.RunToEnd();      // a trap lies there until it is gone
    }

    /// For a character that was hit, or for a place where nobody was.
    public virtual void ShowCharacterVfx(CharacterGo? character, Vector2 pos, bool useMissedCharacterVfx)
    {
        if (_spellDef is null) return;
        if (Borrow(Tweaked(useMissedCharacterVfx ? _spellDef.MissedCharacterEffect : _spellDef.CharacterEffect)) is { } effect)
        {
            // With a start area and a quad, the effect is a line from a random point of the area
            // to the hit. Otherwise it goes to a living character, or else to the place itself.
            if (_spellDef.CharacterEffectStartArea is { } startArea && effect.GetFirstComponentInChildrenCached<QuadVfx>() is { } quad)
            {
                effect.Play();
                quad.SetEnds(startArea.Convert().GetRandomPositionInArea(pos + _spellDef.CharacterEffectStartOffset, Direction), pos);
            }
            else if (character.Exists() && character.IsActiveAndNotDead())
            {
                // Set before the effect plays, so that it starts at the character's size.
                effect.SetParameter(character.SizeComponent.GetCharacterAreaRadius());
                if (effect.AttachPoint.Length > 0 && character.Renderer is { } renderer) renderer.Attach(effect);
                else PlayAt(effect, character.SceneNode, Vector2.Zero);
            }
            else PlayAt(effect, ClientLevelScene!.EffectParent, pos);
            _characterVfx.Add(effect);
        }
        // Outside the block above, so the sound comes even when there was no effect to borrow.
        if (useMissedCharacterVfx) PostSound(ref _baseSpellAsset!.Def.MissedCharacterEffectSound, "_spellAsset.Def.MissedCharacterEffectSound");
        else PostSound(ref _baseSpellAsset!.Def.CharacterEffectSound, "_spellAsset.Def.CharacterEffectSound");
    }

    /// <summary>
    /// Leaves the handles in the list; TrimCharacterVfx takes them out once nothing plays.
    /// </summary>
    public void StopCharacterVfx(bool immediate)
    {
        foreach (var effect in _characterVfx) effect.End(immediate);
    }

    private void TrimCharacterVfx()
    {
        // Counts down by the fixed step, so the list is searched only now and then and not on each
        // call.
        if ((_characterVfxTrimTimer -= Dt.Fixed) > 0) return;
        _characterVfx.RemoveAll(HasEnded);
        _characterVfxTrimTimer = CHARACTER_VFX_TRIM_TIME;
    }

    private static readonly Predicate<VfxHandle> HasEnded = effect => effect.Playing is null;

    /// A caster's skin may have other effects.
    protected VfxRefDef Tweaked(VfxRefDef effect) => _source.Exists() && _source.VisualTweaks is { } tweaks ? tweaks.TweakVfx(effect) : effect;

    internal RootVfx? BorrowEffect(VfxRefDef effect) => Borrow(Tweaked(effect));

    /// <summary>
    /// Null if the effect is not set, or without a scene or its pool; callers have to go on without
    /// it.
    /// </summary>
    protected RootVfx? Borrow(VfxRefDef effect) => effect.IsSet ? ClientLevelScene?.Effects?.BorrowEffect(effect) : null;

    /// At the spell, as large as its area.
    protected RootVfx? Play(VfxRefDef effect, VfxPlayArgs? playArgs, bool directed)
    {
        if (Borrow(effect) is not { } playing) return null;
        // Size, direction and arguments go in before Play, so the effect has them from its first
        // moment.
        playing.SetParameter(CatchArea.GetEffectParameter());
        if (directed) playing.SetDirection(Direction);
        if (playArgs is not null) playing.SetArgs(playArgs);
        playing.Play(Position + SceneOffset);
        return playing;
    }

    internal void PostSound(ref SoundDef sound, string label)
    {
        if (sound.IsSet) AudioEventHandler.Instance?.PostAudioEvent(ref sound, label, Object);
    }

    /// <summary>
    /// Callers give zero with a character's node, and the place itself with the scene's effect
    /// parent. The effect starts 1 lower in Y.
    /// </summary>
    private static void PlayAt(RootVfx effect, Transform parent, Vector2 position)
    {
        effect.Transform.SetParent(parent, false);
        effect.Play(new Vector3(position.X, position.Y - 1, 0));
    }
}
