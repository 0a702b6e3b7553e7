/*
 * Supplies PerformLayout without arguments: the grid forwards null, and CheapLayout's does nothing
 * unless overridden.
 */
namespace Game.Ui;

public sealed partial class CheapGridLayout
{
    public override void PerformLayout() => PerformLayout(null);
}

public partial class CheapLayout
{
    public virtual void PerformLayout() { }
}
