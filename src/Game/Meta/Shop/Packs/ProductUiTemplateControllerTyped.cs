using Google.Protobuf;

namespace Game.Meta;

/// A view for one kind of template.
public abstract class ProductUiTemplateControllerTyped<T> : ProductUiTemplateControllerBase where T : class, IMessage, new()
{
    private protected T _template = new();

    /// Templates of other kinds are not for this view.
    public override ProductUiTemplateControllerBase SetTemplate(IMessage template)
    {
        if (template is T own) _template = own;
        return this;
    }
}
