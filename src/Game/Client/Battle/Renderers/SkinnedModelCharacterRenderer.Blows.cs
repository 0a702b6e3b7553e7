using Engine.Figures;
using Game.Battle;

namespace Game.Client;

/// The server tells of blows and hits five times a second. A player would see someone flinch before the club comes down, or long after:
/// who is struck from close by reacts to the blow that is seen, not to the news of it.
public sealed partial class SkinnedModelCharacterRenderer
{
    private const float NewsInterval = 0.2f;              // seconds
    private const float UsualStrength = 0.5f;

    private (Vector3 From, float Strength)? _hitToShow;   // the blow is still on its way
    private double _showHitAt, _sawBlowAt = double.NegativeInfinity;

    private void OnStruck(FigurePlayer player)
    {
        if (_character.CurrentActSlotId == CharacterGo.ActSlotId.RegularAttack && _character.Def.RegularAttack?.CloseCombat is not null
            && _character.CurrentTarget is { } target && target.Exists() && !target.IsDead())
            (target.Renderer as SkinnedModelCharacterRenderer)?.SeeBlow(_character.Position3D);
    }

    private void SeeBlow(Vector3 from)
    {
        if (!_characterModel.Exists()) return;
        if (_hitToShow is null) _sawBlowAt = Clock.Time;
        ShowHit(_hitToShow?.From ?? from, _hitToShow?.Strength ?? (_lastImpactStrength > 0 ? _lastImpactStrength : UsualStrength));
    }

    /// False when the hit was shown already, or will be.
    private bool IsTimeToShow(Vector3 from, float strength)
    {
        bool wasSeen = Clock.Time - _sawBlowAt <= NewsInterval;
        _sawBlowAt = double.NegativeInfinity;
        if (wasSeen) return false;

        float left = TimeToNextBlow();
        if (left > NewsInterval) return true;
        (_hitToShow, _showHitAt) = ((from, strength), Clock.Time + left + Clock.Delta);
        return false;
    }

    private float TimeToNextBlow()
    {
        float least = float.PositiveInfinity;
        foreach (var other in _character.LevelScene.Registry.AllCharacters)
            if (other.Exists() && other.CurrentTarget == _character
                && other.Renderer is SkinnedModelCharacterRenderer { _characterModel.Figure.Player: { } player }
                && player.Figure.Find(player.State)?.Hit is { } hit && hit > player.Time)
                least = MathF.Min(least, hit - player.Time);
        return least;
    }

    private void ShowLateHit()
    {
        if (_hitToShow is { } hit && Clock.Time >= _showHitAt) ShowHit(hit.From, hit.Strength);
    }
}
