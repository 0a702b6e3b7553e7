namespace Game.Battle;

/// Places as a client sees them that shows the battle upside down.
public abstract partial class NetworkBehaviour
{
    public int MirrorHeight => Endpoint.MirrorHeight;

    public Vector2 SceneOffset
    {
        get
        {
            var position = LevelScene.RootTransform.Position;
            return new Vector2(position.X, position.Y);
        }
    }

    public Vector2 MirrorAbsPos(Vector2 pos) => MirrorHeight == 0 ? pos : new Vector2(pos.X, MirrorHeight - pos.Y);
    public bool MirrorFlipY(bool flipY) => flipY ^ MirrorHeight != 0;
}
