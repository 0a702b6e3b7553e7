/*
 * Stores one hold callback for a product template; setting another replaces it, and null clears
 * it.
 */
namespace Game.Meta;

public abstract partial class ProductUiTemplateControllerBase
{
    private Action<string>? _onHoldHandler;

    public void SetOnHoldHandler(Action<string>? handler) => _onHoldHandler = handler;

    public void OnHoldHandler() { }
}
