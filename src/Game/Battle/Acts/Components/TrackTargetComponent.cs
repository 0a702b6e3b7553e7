/*
 * Resolves an aim again on each TrackUpdate and keeps the resulting point within a set distance of
 * where it first lay. Configure has to come first, as it sets the aim, the targeting rules and the
 * leash's fixed end.
 */
namespace Game.Battle;

/// An aim that follows its target, but not farther than its leash.
public sealed partial class TrackTargetComponent(CharacterGo character, ActBase actBase) : ActComponent(character, actBase)
{
    private Vector2 _aimPos, _initialTargetPosition;
    private float _maxDeviation;
    private AimResult _incomingAimResult = AimResult.NoneResults, _lastProcessedAimResult = AimResult.NoneResults;
    private TargetProcessingDef? _targetProcessing;

    public Vector2 AimPosition => _aimPos;
    public Vector2 DirectionToAimPos => _character.DirectionToOther(_aimPos);
    public CharacterGo? Target => _lastProcessedAimResult.Character.Exists() ? _lastProcessedAimResult.Character : null;

    public void Configure(AimResult aimResult, TargetProcessingDef? targetProcessing, float maxDev)
    {
        (_incomingAimResult, _targetProcessing, _maxDeviation) = (aimResult, targetProcessing, maxDev);
        Targeting.ProcessAimResult(_character, _targetProcessing, _incomingAimResult, out _lastProcessedAimResult);
        // The leash is tied to the processed position, not to the raw aim.
        _aimPos = _initialTargetPosition = _lastProcessedAimResult.Position;
    }

    public void TrackUpdate()
    {
        Targeting.ProcessAimResult(_character, _targetProcessing, _incomingAimResult, out _lastProcessedAimResult);
        // If the aim yields nothing, the last point stays. With a leash of 2, a target 5 away from
        // the start pulls the aim only 2 away.
        if (!_lastProcessedAimResult.IsNone()) _aimPos = MathTools.CapAtDistFromSource(_initialTargetPosition, _lastProcessedAimResult.Position, _maxDeviation);
    }

    public void Clear()
    {
        _incomingAimResult = _lastProcessedAimResult = AimResult.NoneResults;
        _targetProcessing = null;
    }
}
