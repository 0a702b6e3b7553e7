namespace Game.Meta;

public abstract partial class ProductUiTemplateControllerBase
{
    public void SetOnHoldHandler(Action<string>? handler) => _onHoldHandler = handler;

    public void OnHoldHandler() { }

    private Action<string>? _onHoldHandler;
}
