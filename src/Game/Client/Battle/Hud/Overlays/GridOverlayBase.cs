namespace Game.Client;

/// Marks the cells of a room, and areas of them.
public abstract partial class GridOverlayBase : Component
{
    public abstract void Setup(RectInt gridRect, Color color, float alpha);
    public abstract void SetEnabled(bool enable, bool immediate);

    /// Returns the ticket by which the area is hidden again.
    public abstract uint ShowArea(RectInt rect, Color color, float alpha, bool immediate);
    public abstract void HideArea(uint ticket, bool immediate);

    /// The cells that whoever is held will stand on. Empty: nobody is.
    public abstract void MarkLanding(RectInt cells);
}
