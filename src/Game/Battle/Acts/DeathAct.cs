/*
 * Plays a character's death on server and client, each with its own timer. The server moves the
 * character from dying to dead once the animation is over. If the definition wants the body
 * removed, Vanish hides it and, after the timeout, sets _completed, which IsReadyToDie reports.
 */
using Game.Client;

namespace Game.Battle;

/// Falls down, and after a while vanishes.
public sealed partial class DeathAct(CharacterGo character) : ActBase(character, "Death", null)
{
    public const float SERVER_DEATH_ACT_TIMEOUT = 3;        // seconds
    private const float LeastTimeSeen = 0.15f;              // seconds

    private float _timer, _animTime;                        // seconds
    private bool _completed, _hasSetVisible, _hasSetDeath, _hasShownEfect;
    private VfxHandle _vfx;

    /// The character may go.
    public bool IsReadyToDie => _completed;
    /// <summary>
    /// The act never finishes by itself; whoever removes the character has to ask IsReadyToDie
    /// instead.
    /// </summary>
    public override bool IsDone() => false;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        _character.EnableCollision(false);
        if (_character.CharAsset?.HasAnimation(AnimationId.Death) == true) _animTime = _character.SetAnimation(AnimationId.Death, 1, false);
        _timer = 0;
        _completed = _hasSetVisible = _hasSetDeath = _hasShownEfect = false;
    }

    public override void Tick()
    {
        if (IsServer && !_hasSetDeath && _timer >= _animTime)
        {
            _hasSetDeath = true;
            _character.TransitionFromDyingToDead();
        }
        _timer += Dt.Fixed;

        if (IsClient) ShowDeath();
        if (_character.Def.RemoveCharacterOnDeath && _timer >= _animTime) Vanish();
        if (IsServer) _character.EvolveOnDeathComponent?.Tick();
    }

    private void Vanish()
    {
        // The least time only matters for a death animation shorter than it, or none, where the
        // body would otherwise vanish at once.
        if (_timer > LeastTimeSeen && !_hasSetVisible)
        {
            _hasSetVisible = true;
            if (IsClient) _character.SetVisible(false);
        }
        // Counted from the start of the act: after an animation of 2 seconds, 1 more is left.
        if (_completed || _timer < SERVER_DEATH_ACT_TIMEOUT) return;

        if (IsClient) _character.Object.ActiveSelf = false;
        else if (_character.EvolveOnDeathComponent is { } evolving && !evolving.IsDone()) return;       // its next shape comes first
        _completed = true;
    }

    public override void End()
    {
        base.End();
        _vfx.RunToEnd();
    }
}
