namespace Engine;

public sealed partial class Host
{
    public Screen Screen { get; } = new();
    public PointerInput Input { get; } = new();
}
