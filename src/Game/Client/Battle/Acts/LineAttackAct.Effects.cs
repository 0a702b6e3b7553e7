using Game.Battle.Definitions;

namespace Game.Battle;

/// Draws the line from the character's hand to its end.
public sealed partial class LineAttackAct
{
    private Vector2 LineStart => _character.Position
        + (string.IsNullOrEmpty(_abilityDef.StartAttachmentPoint) ? Vector2.Zero : _character.Renderer?.GetSpriteAttachmentPointOffset(_abilityDef.StartAttachmentPoint) ?? Vector2.Zero);

    private Vector2 LineEnd(float fraction)
    {
        Vector2 start = LineStart, end = GetEndPoint();
        return Vector2.Lerp(start, end - (end - start).Normalized * _abilityDef.EndOffset, fraction);
    }

    private void DrawLine(float fraction) => _lineSegment?.SetEnds(LineStart, LineEnd(fraction));

    private void ShowLine()
    {
        _lineSegmentRootVfx = Effects?.BorrowEffect(Tweaked(_abilityDef.LineSegmentEffectName));
        _lineSegment = _lineSegmentRootVfx?.GetFirstComponentInChildrenCached<LineVfx>();
        _lineSegmentRootVfx?.Play();
        DrawLine(0);
    }

    private void ShowPull(CharacterGo target)
    {
        _wrapVfx = Effects?.BorrowEffect(Tweaked(_abilityDef.TargetPullingEffect));
        if (_wrapVfx is null) return;
        _wrapVfx.Transform.SetParent(target.SceneNode, false);
        _wrapVfx.Play();
    }
}
