/*
 * Provides an overridable layout step that does nothing by default.
 */
namespace Game.Ui;

public partial class CheapLayout
{
    public virtual void PerformLayout() { }
}
