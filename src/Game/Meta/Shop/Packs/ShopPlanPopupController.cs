/*
 * Shows a plan in a popup, with its reward at purchase, its reward per tick and the total. Build
 * makes the board and assigns the fields. SetPlanContent only stores the plan, and MatchTemplate
 * then counts its rewards and writes them, so the plan has to be set first. Static helpers of
 * MonthlyPlanSlot lay out and write the rewards.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// A plan that came by itself: what it brings now, every day, and in all.
public sealed class ShopPlanPopupController : ProductUiTemplateControllerTyped<ShopPlanPopupTemplate>
{
    [Authored] private Label? _purchaseRewardText, _tickRewardText, _totalRewardText;
    [Authored] private LocalizedTextLabel? _tickTimerTextRunning, _valueXText;
    [Authored] private AsyncImageLoader? _modalImage;

    /// <summary>
    /// Passed to BuildRewards when the board is built and to ShowCurrency at each match, so both
    /// work on the same images.
    /// </summary>
    private readonly List<Image> _signs = [];
    private Image _heap = null!;
    private ShopPlanDescriptor? _planDescriptor;

    protected override void Build()
    {
        var board = BuildPopUp("ember");
        board.Title.SetLocalizationReference(LocalizationEntries.UI_MONTHLY_CARD);
        board.Cards.Object.ActiveSelf = false;
        board.Picture.SetStaticSprite(Kit.Piece("gem-sack"));
        _heap = board.Picture.Object.Get<Image>()!;
        _modalImage = board.Background;
        _tickTimerTextRunning = board.Description;
        // The number in this text stays open until MatchTemplate passes the ticks.
        _tickTimerTextRunning.SetLocalizationReference(LocalizationEntries.UI_NUMBER_DAYS);
        var seal = Kit.Picture(board.Face, "seal");
        seal.Rect.Center(new Vector2(0.84f, 1), new Vector2(0, -110), seal.Rect.Size);
        _valueXText = GameKit.Text(seal.Transform, 26, LocalizationEntries.MENU_SHOP_WORTH);
        _valueXText.Wraps = false;
        (_purchaseRewardText, _tickRewardText, _totalRewardText) = MonthlyPlanSlot.BuildRewards(board.Face.AddRect("Rewards").Top(160, 460, 70), "gem", _signs);
    }

    public void SetPlanContent(ShopPlanDescriptor planDescriptor) => _planDescriptor = planDescriptor;

    public override void MatchTemplate()
    {
        base.MatchTemplate();
        // Found first, because both rewards below are counted in this one currency.
        ulong currency = MonthlyPlanSlot.CurrencyOf(_planDescriptor);
        MonthlyPlanSlot.ShowCurrency(currency, _heap, _signs);
        // TickContent is the repeated reward and PurchaseContent the one given at once. Without a
        // plan or its logic, ticks is 0.
        int tick = RewardTools.CountCurrency(_planDescriptor?.TickContent?.FixedReward, currency),
            now = RewardTools.CountCurrency(_planDescriptor?.PurchaseContent?.FixedReward, currency), ticks = _planDescriptor?.Logic?.Ticks ?? 0;
        MonthlyPlanSlot.ShowRewards(now, tick, ticks, _purchaseRewardText, _tickRewardText, _totalRewardText);
        _valueXText?.SetArguments(MonthlyPlanSlot.Value);
        _tickTimerTextRunning?.SetArguments(ticks);
        _modalImage?.SetFullAlpha();
        MatchChanges();
    }
}
