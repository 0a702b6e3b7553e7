namespace Game.Battle;

/// How brightly a room lights everything in one sorting layer.
public sealed class GlobalLight : Component
{
    public float Intensity = 1;
    public int SortingLayer = SortingLayers.Characters;
}
