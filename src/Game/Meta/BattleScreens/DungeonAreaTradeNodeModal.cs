using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Proto.GameData.GameMode;
using static Game.Meta.CardLayoutOption;

namespace Game.Meta;

/// Somebody stands in the way, wants something, and gives something for it.
[Dialog("GameModes/DungeonAreaTradeNodeModal")]
public sealed class DungeonAreaTradeNodeModal : Modal
{
    public static readonly CardUtils.CardViewSettings ConsumeCardSettings = OfCurrencies(
        ShowCardName(false), ShowAmount(true), AmountFormatType(CardSetup.FormatType.PlainWithAfford), SetActionOnClick(ActionOnClick.CurrencyInfoModal));
    public static readonly CardUtils.CardViewSettings RewardCardSettings = OfCurrencies(ShowCardName(false), ShowAmount(true),
        SetActionOnClick(ActionOnClick.ToastText));

    [Authored] private LocalizedTextLabel message = null!, buttonText = null!;
    [Authored] private UIGenericButton button = null!;
    [Authored] private ProductContentArea costContent = null!, rewardContent = null!;
    [Authored] private AsyncImageLoader speakerImage = null!;

    private TradeConfig? _tradeConfig;
    private GameModeSlotEnum _slotId;

    private static GameActionSequencer Actions => Shell.Instance!.GameActions;

    private static CardUtils.CardViewSettings OfCurrencies(params CardLayoutOption[] options) =>
        new() { OptionsByCardType = new(CardCollection.CardSettings.OptionsByCardType) { [CardType.GameCurrency] = options } };

    public static DungeonAreaTradeNodeModal Open() => UIModalService.Open<DungeonAreaTradeNodeModal>();

    protected override void Build()
    {
        var screen = Transform.AddRect("Screen").Fill();
        var wood = Kit.Frame(screen, "dialog").Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, -10), new Vector2(700, 790));
        var speaker = wood.AddRect("Speaker").Center(new Vector2(0, 1), new Vector2(154, -52), new Vector2(250, 300));
        speaker.Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        speakerImage = speaker.Object.Add<AsyncImageLoader>();
        var bubble = Kit.Frame(wood, "row").Rect.Place(new Vector2(1, 1), new Vector2(-44, -64), new Vector2(380, 240));
        message = GameKit.Print(bubble, 32);
        message.Rect.Fill(24, 16, 20, 12);
        (message.Align, message.SmallestSize) = (TextAlign.Left, 24);

        var offer = Kit.Frame(wood, "row").Rect.Top(234, 324, 40);
        costContent = ProductContentArea.Create(offer.AddRect("Cost").Center(new Vector2(0.28f, 0.5f), new Vector2(0, 4), new Vector2(250, 135)));
        rewardContent = ProductContentArea.Create(offer.AddRect("Reward").Center(new Vector2(0.76f, 0.5f), new Vector2(0, 4), new Vector2(230, 135)));
        foreach (var area in new[] { costContent, rewardContent }) area.Transform.LocalScale = Vector3.One * 1.25f;
        var arrow = Kit.Picture(offer, "next", 0.8f);
        arrow.Rect.Center(new Vector2(0.53f, 0.5f), new Vector2(0, 4), arrow.Rect.Size);

        button = GameKit.Button<UIGenericButton>(wood, "go", textSize: 50);
        button.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 66), new Vector2(480, 136));
        buttonText = button.Object.GetInChildren<LocalizedTextLabel>()!;
        var close = GameKit.Icon(wood, "close");
        close.Rect.Center(Vector2.One, new Vector2(-32, -22), close.Rect.Size);
        CloseButton = close;
    }

    /// Again, when something has changed.
    public void Setup(TradeConfig tradeConfig, GameModeSlotEnum slotId)
    {
        (_tradeConfig, _slotId) = (tradeConfig, slotId);
        speakerImage.LoadSpriteFromAddress(Globals.GetSpeakerPortrait(tradeConfig.SpeakerId), true);
        message.SetLocalizationTextRef(tradeConfig.Message);
        buttonText.SetLocalizationTextRef(tradeConfig.ActionName);
        button.OnClick.RemoveListener(OnSelectButtonClick);
        button.OnClick.AddListener(OnSelectButtonClick);
        costContent.Fill(tradeConfig.Cost, ConsumeCardSettings);
        button.Price = Rozaru.Currency.Get()?.GameCurrencyCostString(tradeConfig.Cost, false, false);
        rewardContent.Fill(tradeConfig.Reward, RewardCardSettings);
        button.SetDimmed(!CanAfford);
    }

    private bool CanAfford => Rozaru.Currency.Get()?.CanAfford(_tradeConfig?.Cost) ?? false;

    private void ShowCantAfford() =>
        TolvenarkFloatingTextManager.Instance?.ShowText("toast_normal", button.Transform.Position, LocalizationEntries.UI_RESOURCES_NEEDED, "cant_afford");

    private void OnSelectButtonClick()
    {
        if (Actions.IsRunning) return;
        if (!CanAfford)
        {
            ShowCantAfford();
            return;
        }
        Ask.Backend(Rozaru.Player.Get()!.APIClient.Queue(Operations.GameModeTrade, new() { SlotId = _slotId }), ShowTraded, (error, _) =>
        {
            if (error != Error.NotEnoughFunds) return false;
            ShowCantAfford();
            Setup(_tradeConfig!, _slotId);
            return true;
        }, () => Setup(_tradeConfig!, _slotId), takesOver: false);
        button.SetDimmed(true);
    }

    private void ShowTraded(GameModeTradeResponse reply)
    {
        CardUtils.SpawnDoobers(rewardContent);
        Actions.Queue(new GameActionWait(1, true, false));
        if (_tradeConfig?.Reward is { } reward && !RewardManager.HaveOnlyNonChestReward(reward))
            Actions.Queue(new GameActionOpenChest(reward));      // a card wants to be seen
        foreach (var chest in reply.ChestRewards) Actions.Queue(new GameActionOpenChest(chest, null, false));
        Actions.Queue(new GameActionCallback(_ => Close()));
        Actions.Queue(new GameActionWait(0.25f, true, false));
        Actions.Queue(new GameActionCallback(_ => Rozaru.Player.Get()?.TakeOver(reply, "game mode trade node")));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _tradeConfig = null;
    }
}
