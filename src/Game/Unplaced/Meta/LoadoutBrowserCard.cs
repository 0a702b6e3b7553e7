using Game.Client;

namespace Game.Meta;

/// A card for looking through teams, with a mark for what there is to say about it.
public sealed class LoadoutBrowserCard : CardBasic
{
    [Authored] private SceneObject? _emptyPortrait, _infoImage;

    [NotAuthored] public bool IsEmpty { get; private set; }

    public override void Setup(CardSetup card, params CardLayoutOption[]? options)
    {
        Show(isEmpty: false);
        base.Setup(card, options);
    }

    public void SetEmpty() => Show(isEmpty: true);

    private void Show(bool isEmpty)
    {
        IsEmpty = isEmpty;
        if (_emptyPortrait is not null) _emptyPortrait.ActiveSelf = isEmpty;
        if (_cardImage is not null) _cardImage.Object.ActiveSelf = !isEmpty;
    }

    public void SetInfoActive(bool isActive)
    {
        if (_infoImage is not null) _infoImage.ActiveSelf = isActive;
    }
}
