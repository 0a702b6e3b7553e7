namespace Game.Battle;

/// Moves a layer of a tile map against the camera, as if it lay nearer or farther away.
public sealed class TiledMapLayerPan : Component
{
    private Transform _transform = null!;
    private Vector3 _startPos;

    public float MapHeight;         // pixels
    public float ScrollScaleY = 1;  // 1 moves with the ground

    protected override void OnFirstFrame()
    {
        _transform = Transform;
        _startPos = _transform.LocalPosition;
    }

    protected override void LateUpdate()
    {
        if (BattleView.MainCamera.Exists())
            _transform.LocalPosition = _startPos with { Y = _startPos.Y - BattleView.MainCamera.Transform.Position.Y * (ScrollScaleY - 1) };
    }
}
