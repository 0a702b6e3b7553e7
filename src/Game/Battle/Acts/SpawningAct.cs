/*
 * Brings a new character into view over 0.8 seconds. Run sets pose, angle and collision on both
 * sides and starts the effect on clients. Tick then fades and, if the blackboard asks for it,
 * moves the character until the time is up, and End restores collision and full alpha.
 */
using Game.Client;

namespace Game.Battle;

/// Fades a newcomer in, and walks it down into the room when the level says so. Happens once in a life: a second run is over at once.
public sealed partial class SpawningAct(CharacterGo character) : ActBase(character, "Spawning", null)
{
    private const float WalkInSpeed = 90;                   // units a second

    private bool _done;
    private float _timer;                                   // seconds
    private readonly float _spawnTime = 0.8f;

    public override bool IsDone() => _done;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        bool walksIn = _character.Blackboard.MoveWhenSpawned;
        // Collision stays off for the whole walk in, and End turns it on again.
        if (walksIn) _character.EnableCollision(false);
        _character.SelectPose(walksIn ? CharacterGo.LogicalPose.Move : CharacterGo.LogicalPose.Idle, 1, false);
        _character.SetAngle(MathTools.AngleBetween(_character.GetLevelTarget(), _character.Position) >= MathF.PI ? 270 : 90);

        // What follows is only for the eye.
        if (IsServer) return;
        if (_character.Renderer is { } look) look.Speed = 1;
        VfxRefDef effect = Tweaked(_character.Def.SpawnEffect);
        if (effect.IsSet)
            Effects?.TriggerEffect(effect, _character.SceneNode.LocalPosition, _character.SizeComponent.GetCharacterAreaRadius(),
                EffectPool.TrackingCategory.None);
    }

    public override void Tick()
    {
        if (_done) return;

        ShowAlpha(_timer / _spawnTime);
        // At 90 units a second for 0.8 seconds, the walk covers about 72 units.
        if (_timer >= _spawnTime) _done = true;
        else if (_character.Blackboard.MoveWhenSpawned) _character.Position += Vector2.Down * (WalkInSpeed * Dt.Fixed);
        _timer += Dt.Fixed;
    }

    public override void End()
    {
        _character.EnableCollision(true);
        // The last step of the fade needn't land on 1 exactly, and the act may end before it is
        // over.
        ShowAlpha(1);
        base.End();
    }

    private void ShowAlpha(float alpha)
    {
        if (IsClient && _character.Renderer is { } look) look.Alpha = alpha;
    }
}
