namespace Game.Ui;

/// Places the children of its rectangle when asked, and never by itself.
public class CheapLayout : Component
{
    public virtual void PerformLayout() { }
}
