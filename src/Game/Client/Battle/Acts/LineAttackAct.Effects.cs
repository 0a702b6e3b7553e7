/*
 * Stretches a borrowed line effect between the character and the attack's end point, and wraps a
 * pulled target in another.
 */
using Game.Client;

namespace Game.Battle;

/// Draws the line from the character's hand to its end.
public sealed partial class LineAttackAct
{
    private Vector2 LineStart => _character.Position
        + (string.IsNullOrEmpty(_abilityDef.StartAttachmentPoint)
            ? Vector2.Zero : _character.Renderer?.GetSpriteAttachmentPointOffset(_abilityDef.StartAttachmentPoint) ?? Vector2.Zero);

    private Vector2 LineEnd(float fraction)
    {
        Vector2 start = LineStart, end = GetEndPoint();
        // Stops EndOffset short of the end point. From (0,0) to (10,0) with an offset of 2,
        // fraction 1 gives (8,0) and 0.5 gives (4,0).
        return Vector2.Lerp(start, end - (end - start).Normalized * _abilityDef.EndOffset, fraction);
    }

    private void DrawLine(float fraction)
    {
        if (_lineSegmentRootVfx.Playing is not null) _lineSegment?.SetEnds(LineStart, LineEnd(fraction));
    }

    private void ShowLine()
    {
        // Borrowed effects aren't in _startedEffects, so EndStartedVfx doesn't reach this one; the
        // handle kept here does.
        var line = Effects?.BorrowEffect(Tweaked(_abilityDef.LineSegmentEffectName));
        (_lineSegmentRootVfx, _lineSegment) = (line, line?.GetFirstComponentInChildrenCached<LineVfx>());
        line?.Play();
        DrawLine(0);
    }

    private void ShowPull(CharacterGo target)
    {
        if (Effects?.BorrowEffect(Tweaked(_abilityDef.TargetPullingEffect)) is not { } wrap) return;
        wrap.Transform.SetParent(target.SceneNode, false);
        wrap.Play();
        _wrapVfx = wrap;
    }
}
