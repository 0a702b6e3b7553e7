/*
 * Chooses which image of a card holds its picture, finds the sprite and sizes it. Setup passes the
 * result of SelectImage to SetSprite, which remembers it in _imageToModify and ends in
 * UpdateCardSpriteSize; CenterImage runs last, when the texts are known. A resize runs
 * UpdateCardSpriteSize again, which then works from the remembered image and card.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using static Game.Meta.CardLayoutOption;

namespace Game.Meta;

public partial class CardBasic
{
    /// Player icons and heroes' portraits may have places of their own.
    public Image? SelectImage()
    {
        // The icon wins over the portrait, and the card image is the fallback, so a template
        // without icon parts can still show a portrait.
        bool isIcon = _specialGraphics == SpecialGraphics.PlayerIcon && _playerIconRoot is not null && _playerIconImage is not null;
        bool isPortrait = !isIcon && _portraitRoot is not null && _portraitImage is not null
            && _cardSetup.CardType is CardType.Hero or CardType.HeroSkin or CardType.PlayerIcon;
        if (_cardImage is not null) _cardImage.Object.ActiveSelf = !isIcon && !isPortrait;
        if (_playerIconRoot is not null) _playerIconRoot.ActiveSelf = isIcon;
        if (_portraitRoot is not null) _portraitRoot.ActiveSelf = isPortrait;
        return isIcon ? _playerIconImage : isPortrait ? _portraitImage : _cardImage;
    }

    public void SetSprite(Image? image)
    {
        // Stored even when null, so that sizing doesn't work on the image of an earlier card.
        _imageToModify = image;
        if (image is null) return;
        if (FindSprite() is { } sprite) image.Sprite = sprite;
        else EngineConsole.Error($"No sprite for Card: {_cardSetup}");

        // A picture that shows a part of itself covers the card first.
        if (_cardSetup.SpriteRef is { } reference && !reference.IsWhole()) (_cardScaleRoot ?? image.Rect).Fill();
        UpdateCardSpriteSize();
    }

    /// <summary>
    /// Tried in order: the sprite address, the ready icon, then the address in the reference.
    /// </summary>
    private Sprite? FindSprite() =>
        !string.IsNullOrEmpty(_cardSetup.SpriteAddress) ? Load(_cardSetup.SpriteAddress)
        : _cardSetup.IconAsSprite ?? (_cardSetup.SpriteRef is { Address.Length: > 0 } reference ? Load(reference.Address) : null);

    private static Sprite? Load(string address) => Shell.Instance?.LoadSpriteBlocking(address);

    /// <summary>
    /// Can be called repeatedly, as it sets absolute values. A chest without a number is moved down
    /// by a tenth of the root's height and enlarged to 1.15: 20 down for a height of 200.
    /// </summary>
    public void UpdateCardSpriteSize()
    {
        if (_specialGraphics != SpecialGraphics.None || (_cardScaleRoot ?? _imageToModify?.Rect) is not { } rect) return;
        if (_imageToModify is not null && _cardSetup.SpriteRef is { } reference) reference.ApplySpriteArea(rect);
        else
        {
            (rect.LocalScale, rect.AnchoredPosition) = (Vector3.One, Vector2.Zero);
            // This leaves the rect alone when the hot area is the whole picture, hence the reset
            // before it. Otherwise the larger of 1/width and 1/height is the scale: an area of 0.5
            // by 0.8 gives 2.
            if (_cardSetup.ShowsLook) _cardSetup.Config!.ApplyCardConfigArea(rect);
        }
        // A chest has no number below it.
        if (_cardSetup.CardType == CardType.Chest && string.IsNullOrEmpty(_cardAmountText?.Text) && _cardScaleRoot is { } room)
            (room.AnchoredPosition, room.LocalScale) = (new Vector2(0, room.Height * -0.1f), Vector3.One * 1.15f);
    }

    /// Without any text, the picture may take the whole card.
    private void CenterImage()
    {
        if (_button?.ScaledRoot is null) return;
        bool showsAmount = _showAmount && !string.IsNullOrEmpty(_cardAmountText?.Text), showsName = _showCardName && _cardNameText is not null;
        if (_centerImageIfNoText && !showsAmount && !showsName) SetImageAnchor(0, 0, 1, 1);
        else _originalImageRectData?.SetData((UiRect)_button.ScaledRoot.Transform);
    }

    private void SetImageAnchor(float x, float y, float z, float w)
    {
        var root = (UiRect)_button!.ScaledRoot!.Transform;
        // Saved once, before the first change. Saving again would take the stretched anchors for
        // the first layout, and CenterImage couldn't bring that back.
        _originalImageRectData ??= new RectTransformData(root);
        (root.AnchorMin, root.AnchorMax) = (new Vector2(x, y), new Vector2(z, w));
        root.AnchoredPosition = root.AnchoredPosition.WithY(0);
    }
}
