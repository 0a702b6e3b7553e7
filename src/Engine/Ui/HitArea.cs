namespace Engine.Ui;

/// Takes touches without being seen: small pictures get their full touch area by it.
public sealed class HitArea : Graphic
{
    protected override void Build(QuadList quads) { }
}
