using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class InboxModal
{
    private const float ListHeight = 800, ButtonHeight = 146;

    private UiRect _itemContentView = null!;
    private Image _loadingSpinner = null!;
    private LocalizedTextLabel _emptyText = null!;
    private ScalingButton _redeemVoucherButton = null!;

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true, width: 716);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_INBOX_TITLE);
        (frame.Body.Padding, frame.Body.Spacing) = (new Vector4(38, 64, 38, 88), new Vector2(0, 16));
        bool takesCodes = Player.MetaGameSetup?.ClientFeatures is { VouchersEnabled: true }
            && Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(Proto.GameData.Features.FeatureId.Shop) == true;
        var room = frame.AddRoom("Letters", takesCodes ? ListHeight : ListHeight + ButtonHeight);
        _itemContentView = Kit.Scroll(room, 14).Content!;
        _emptyText = NothingHere.Create(room, LocalizationEntries.UI_INBOX_EMPTY);
        _loadingSpinner = Kit.Picture(room, "auto", 1.4f);
        _loadingSpinner.Color = Palette.SecondText;
        _loadingSpinner.Object.ActiveSelf = false;
        _redeemVoucherButton = frame.AddButton<ScalingButton>("neutral", 1, LocalizationEntries.UI_ENTER_CODES);
        _redeemVoucherButton.OnClick.AddListener(() => EnterVoucherModal.Open());
        frame.Buttons.Object.ActiveSelf = takesCodes;
    }
}
