using Game.Backend;
using Game.Floor;
using Proto.Ad;
using Proto.Api.Game;
using Proto.GameData.Config;

namespace Game.Client;

/// One way to go on after a lost battle: for the game's currency, or for a video.
public sealed class GameoverContinueOption : Component
{
    [Authored] private AdButton _adButton = null!;
    [Authored] private CurrencyPaymentButton _currencyPriceButton = null!;
    [Authored] private LocalizedTextLabel _bonusText = null!;

    private GameoverContinue _gameoverContinue = new();
    private Action<GameoverContinue>? _onReviveFn;

    public void Setup(GameoverContinue gameoverContinue, Action<GameoverContinue> onReviveFn)
    {
        (_gameoverContinue, _onReviveFn, _currencyPriceButton.OnPurchase) = (gameoverContinue, onReviveFn, null);
        bool isPaid = gameoverContinue.RevivePriceType == GameoverContinuePriceType.ReviveTypeCurrency,
            isVideo = gameoverContinue.RevivePriceType == GameoverContinuePriceType.ReviveTypeAd;
        if (isPaid)
        {
            _currencyPriceButton.OnPurchase = _ => Consume(null);
            _currencyPriceButton.Setup(gameoverContinue.Price, false);
            _currencyPriceButton.ButtonText.SetLocalizationTextRef(gameoverContinue.Name);
        }
        _currencyPriceButton.Object.ActiveSelf = isPaid;
        _adButton.Object.ActiveSelf = isVideo;
        bool isOffered = isPaid || isVideo && _adButton.Setup([gameoverContinue.AdPlacementId], (_, result) =>
        {
            if (result is not null) Consume(result);
        });
        _bonusText.SetLocalizationReference(LocalizationEntries.UI_PCT_HEALTH, (int)(gameoverContinue.HeroesReviveHealthFraction * 100));
        Object.ActiveSelf = isOffered;
    }

    /// With what a watched video gave, or for the price.
    private void Consume(AdRewardRequest? video)
    {
        if (Rozaru.Player.Get() is not { } player) return;
        var request = new ConsumeGameoverContinueRequest { GameoverContinueId = _gameoverContinue.Header.Guid, AdRewardReq = video };
        var flow = ClientLevelScene.FindCurrentClientScene()?.ClientFlow;
        if (flow?.MatchId.Length == 0)      // a battle that its author tries: the backend knows nothing of it
        {
            _onReviveFn?.Invoke(_gameoverContinue);
            return;
        }
        var call = player.APIClient.Queue(Operations.ConsumeGameoverContinue, request);
        flow?.OnPaying(_gameoverContinue, call);      // before it is sent: whoever is thrown out between pays later, and once
        Ask.Backend(call, reply =>
        {
            if (video is not null)
            {
                player.PauseAdPlacements(false);
                player.SetAvailableAdPlacements(reply.AdStatus, false);
            }
            _onReviveFn?.Invoke(_gameoverContinue);
        }, failed: () =>
        {
            flow?.OnPaying(_gameoverContinue, null);
            if (video is not null) player.PauseAdPlacements(false);
        });
    }
}
