namespace Engine;

/// All renderers on this object and below are drawn as one: nothing from outside comes between them. Groups may hold groups.
public sealed class SortingGroup : Component
{
    public int SortingLayer { get; set; }
    public int Order { get; set; }

    internal readonly DrawOrder Members = new();

    protected internal override void OnEnabled() => Transform.Group = this;
    protected internal override void OnDisabled() => Transform.Group = null;
}
