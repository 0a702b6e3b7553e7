using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// A heap of gold.
public sealed class GoldPackBanner : ProductUiTemplateControllerTyped<GoldPackBannerTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText;
    [Authored] private Label? _goldText;

    protected override void Build() => (_titleText, _goldText) = BuildHeap("ember", "gold-barrel");

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        SetTitleKey(_titleText, _template.Title);
        SetSticker(_template.StickerInfo);
        if (_goldText is { } text) text.Text = CountText(InventoryExtension.GameCurrencyEnumIdGold);
        MatchChanges();
    }
}

/// A heap of gems.
public sealed class GemPackBanner : ProductUiTemplateControllerTyped<GemPackBannerTemplate>
{
    [Authored] private LocalizedTextLabel? _titleText;
    [Authored] private Label? _gemText;

    protected override void Build() => (_titleText, _gemText) = BuildHeap("night", "gem-barrel");

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        SetTitleKey(_titleText, _template.Title);
        SetSticker(_template.StickerInfo);
        if (_gemText is { } text) text.Text = CountText(InventoryExtension.GameCurrencyEnumIdGems);
        MatchChanges();
    }
}
