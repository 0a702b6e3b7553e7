using Game.Floor;
using Proto;

namespace Game.Meta;

/// A text of a view that writes itself.
[Authored]
public sealed class ProductPackAutoTextFront
{
    public ProductPackAutoText.Types.Method Method;
    public LocalizedTextLabel? TextField;
}
