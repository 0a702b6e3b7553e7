namespace Game.Meta;

/// Stands or moves on the island. The city lets a few of them move each frame, so that many cost no more than some.
public interface ILively
{
    /// Who stands farther away is covered by the others.
    float Depth { get; }
    Transform Transform { get; }

    /// Goes on by so many seconds. False when it looks as before.
    bool Live(float seconds);

    /// Where it belongs under an eye that has moved round the island.
    void PlaceOnLand();
}
