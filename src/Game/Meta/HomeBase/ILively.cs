namespace Game.Meta;

/// Moves on the island. The city lets a few of them move each frame, so that many cost no more than some.
public interface ILively
{
    /// Who stands farther away is covered by the others.
    float Depth { get; }
    Transform Transform { get; }
    void Live(float seconds);
}
