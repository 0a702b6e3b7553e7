using Engine.Ui;
using Game.Backend;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.GameData.DailySpin;
using Proto.GameData.Features;
using Proto.GameData.Quests;
using Proto.GameData.Totalizer;
using Proto.Player.Progress;

namespace Game.Meta;

/// The lucky wheel: the backend draws, and the wheel turns to what was won.
[Dialog("DailySpin/DailySpinModal", IsPage = true, BackButtonClosesModal = true, UseDefaultFade = false)]
public sealed partial class DailySpinModal : Modal, IApplyRewardHandler
{
    private const int FullTurns = 1440, Discount = 50;      // degrees, percent
    private const float ResultDelay = 1.5f, FadeTime = 0.35f, AppearingTime = 0.6f;      // seconds
    private const float SlowPush = 0.5f, FastPush = 0.1f;      // seconds; of the arrow
    private const float Fast = 750;      // degrees a second

    [Authored] private float _spinTime = 3.6f;      // seconds
    [Authored] private Ease _spinEase = Ease.OutCubic;
    [Authored] private float _arrowPush = 16;      // degrees

    private readonly List<CardBasic> _wedgesCards = [];
    private readonly Dictionary<int, CurrencyPaymentButton> _spinButtonsBySpinAmount = [];
    private ActiveDailySpin _activeDailySpin = new();
    private DailySpinProgress _spinProgress = new();
    private Wheel? _wheelData;
    private Totalizer? _totalizerData;
    private DailySpin? _dailySpinConfig;
    private int _pieceAngle, _prevWedge = 1;
    private SnapshotUpdate? _snapshotUpdate;
    private IReadOnlyList<Payout> _payouts = [];
    private float _spun = -1, _from, _target, _untilResult = -1;
    private bool _endsWithPrize;

    private static Player Player => Rozaru.Player.Get()!;

    public Vector3 RewardWorldPoint => _rewardSpawnPoint.Position;
    public Vector3 RewardFallbackCollectWorldPoint => _spinTicketCurrencyWidget?.Transform.Position ?? default;

    private static UIGameCurrency? _spinTicketCurrencyWidget => Rozaru.TopBar.Get()?.GetGameCurrencyUI(InventoryExtension.GameCurrencyEnumIdSpinTicket);

    /// By what hangs on it this week.
    internal static LocalizedKey Title =>
        QuestActions.RecordOf<DailySpin>(Player.Snapshot.ActiveDailySpin?.DailySpinId ?? 0)?.Header is { } header
            ? LocalizationGlobals.NameOf("wheel", header) : LocalizationEntries.UI_LUCKY_SPIN_TITLE;

    public static DailySpinModal? Open() => Rozaru.Modals.Get()?.OpenModal<DailySpinModal>(DialogAttribute.NameOf<DailySpinModal>(), false, true);

    /// From the menu: with what the player has now.
    public static DailySpinModal? OpenCurrent()
    {
        var opened = Open();
        opened?.SetupCurrent();
        return opened;
    }

    protected override void OnCreated()
    {
        SetTopBar(true, TopBarLayoutConfig.OnTheRight(InventoryExtension.GameCurrencyEnumIdSpinTicket, InventoryExtension.GameCurrencyEnumIdGems));
        base.OnCreated();
        var whole = Object.GetOrAdd<CanvasGroup>();
        whole.Alpha = 0;
        whole.FadeTo(1, AppearingTime).SetTime(TweenTime.Unscaled);
    }

    private void SetupCurrent() => Setup(Player.Snapshot.ActiveDailySpin ?? new(), Player.GameProgress.DailySpinProgress ?? new());

    public static int CountFreeSpins() =>
        Rozaru.Player.Get() is not { GameProgress: { } progress } ? 0
        : (progress.DailySpinProgress?.FreeSpinConsumeCounter ?? 0) <= 0 ? 1
        : Rozaru.Currency.Get()?.GetGameCurrencyBalance(InventoryExtension.GameCurrencyEnumIdSpinTicket) > 0 ? 1 : 0;

    public override bool CanOpen() => Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabledWithToastText(FeatureId.DailySpin, "coming_soon") ?? false;

    public override void SetupUsingQuestMetaData(QuestDefinition.Types.MetaData metaData)
    {
        base.SetupUsingQuestMetaData(metaData);
        SetupCurrent();
    }

    public void Setup(ActiveDailySpin active, DailySpinProgress progress)
    {
        (_activeDailySpin, _spinProgress) = (active, progress);
        _dailySpinConfig = QuestActions.RecordOf<DailySpin>(active.DailySpinId);
        _wheelData = QuestActions.RecordOf<Wheel>(_dailySpinConfig?.WheelId ?? 0);
        _totalizerData = QuestActions.RecordOf<Totalizer>(active.TotalizerId);
        _pieceAngle = _wheelData is { Wedges.Count: > 0 and var count } ? 360 / count : 0;
        _colours.ActiveSelf = _wheelData?.Wedges.Count == 8;
        for (int i = 0; i < (_wheelData?.Wedges.Count ?? 0); i++) _wedgesCards.Add(AddWedge(i, _wheelData!.Wedges[i]));
        ShowProgress();
        _clockTimer.SetInfoText(_dailySpinConfig?.TotalizerResetText is { } text ? new LocalizedKey(text) : LocalizationEntries.EVENTS_NEXT_SPIN);
    }

    private void ShowProgress()
    {
        if (_totalizerData is not null) _totalizer.Setup(_totalizerData, _spinProgress.Totalizer, OnCheckpointCollect);
        RefreshSpinButtons();
    }

    /// Another wheel hangs there, or the page was open at midnight: there are free turns again, and after a Sunday the points begin anew.
    private void FollowTheDay()
    {
        if (_spun >= 0 || _buttonsAlpha <= 0 || Player.Snapshot.ActiveDailySpin is not { } now || now.Equals(_activeDailySpin)) return;
        if (now.DailySpinId != _activeDailySpin.DailySpinId || now.TotalizerId != _activeDailySpin.TotalizerId) OpenAnew();
        else
        {
            (_activeDailySpin, _spinProgress) = (now, Player.GameProgress.DailySpinProgress ?? new());
            ShowProgress();
        }
    }

    private void RefreshSpinButtons()
    {
        foreach (var price in _dailySpinConfig?.PricesForSpins ?? [])
        {
            if (!_spinButtonsBySpinAmount.TryGetValue(price.SpinAmount, out var button)) continue;
            bool isFree = _spinProgress.FreeSpinConsumeCounter < price.FreeSpinsPerTick;
            bool hasTicket = price.SpinTicketPrice is not null && Rozaru.Currency.Get()?.CanAfford(price.SpinTicketPrice) == true;
            bool isDiscounted = !isFree && !hasTicket && price.SpinDiscountedPrice is not null
                && _spinProgress.DiscountConsumeCounter.GetValueOrDefault(price.SpinAmount) < 1;
            button.ButtonText.SetLocalizationReference(LocalizationEntries.UI_SPIN_N_TIME, price.SpinAmount);
            if (isDiscounted) button.DiscountText?.SetLocalizationReference(LocalizationEntries.UI_SHOP_DISCOUNT_PCT_NUMBER, Discount);
            button.Setup(isFree ? null : hasTicket ? price.SpinTicketPrice : isDiscounted ? price.SpinDiscountedPrice : price.SpinAlternativePrice,
                isDiscounted);
            button.OnPurchase = _ => ConsumeDailySpinTicket(price.SpinAmount, !isFree && !hasTicket, isFree);
        }
    }

    private void EnableSpinButtons(bool isOn)
    {
        foreach (var button in _spinButtonsBySpinAmount.Values) button.Button.Interactable = isOn;
        _buttonsAlpha = isOn ? 1 : 0;
    }

    private void ConsumeDailySpinTicket(int count, bool useAlternativePrice, bool freeSpin)
    {
        if (_dailySpinConfig is not { } rules || Shell.Instance!.GameActions.IsRunning) return;
        EnableSpinButtons(false);
        var request = new ConsumeDailySpinTicketRequest { DailySpinId = rules.Header.Id, SpinAmount = count, UseAlternativePrice = useAlternativePrice,
            FreeSpin = freeSpin };
        Ask.Backend(Player.APIClient.Queue(Operations.DailySpin, request), reply =>
        {
            _snapshotUpdate = reply.SnapshotUpdate;
            if (!this.Exists() || IsClosing || reply.WheelWedgePayoutsIndex.Count == 0)
            {
                ApplySnapshot();
                return;
            }
            _payouts = [.. reply.Payouts];
            SpinTheWheel(reply.WheelWedgePayoutsIndex[0]);
            _endsWithPrize = reply.WheelWedgePayoutsIndex.Count == 1;
            if (!_endsWithPrize) _untilResult = ResultDelay;      // several spins are shown together, while the wheel still turns
        }, (error, reply) =>
        {
            if (error != Error.ClientDataMismatch) return false;
            Player.TakeOver(reply, "Another wheel");
            OpenAnew();
            return true;
        }, failed: () =>
        {
            if (this.Exists()) EnableSpinButtons(true);
        }, takesOver: false);
    }

    /// Another wheel hangs there since this page was opened.
    private void OpenAnew()
    {
        if (!this.Exists() || IsClosing) return;
        Close();
        OpenCurrent();
    }

    /// Four turns and on to the wedge, a little beside its middle.
    private void SpinTheWheel(int index)
    {
        float jitter = (Random.Shared.NextSingle() * 2 - 1) * _pieceAngle / 3f;
        (_spun, _from, _target) = (0, _wheel.LocalAngles.Z % 360, -(jitter + FullTurns - index * _pieceAngle));
        if (_from > 0) _from -= 360;
    }

    protected override void Update()
    {
        base.Update();
        FitWheel();
        _clockTimer.UpdateTimer((_activeDailySpin.Timer?.NextCycleAt ?? 0) - Player.ServerTimeRaw);
        _buttonsCanvasGroup.Alpha += Math.Clamp(_buttonsAlpha - _buttonsCanvasGroup.Alpha, -Clock.UnscaledDelta / FadeTime, Clock.UnscaledDelta / FadeTime);
        Turn();
        FollowTheDay();
        if (_untilResult < 0) return;
        _untilResult = MathF.Max(0, _untilResult - Clock.UnscaledDelta);
        if (_untilResult > 0) return;
        _untilResult = -1;
        ShowResults();
    }

    private void Turn()
    {
        if (_spun < 0) return;
        float before = _spinEase.At(_spun);
        _spun = MathF.Min(1, _spun + Clock.UnscaledDelta / _spinTime);
        float now = _spinEase.At(_spun), way = _target - _from;
        _wheel.LocalAngles = new Vector3(0, 0, _from + way * now);
        TickArrow(_from + way * now, MathF.Abs(way * (now - before)) / MathF.Max(Clock.UnscaledDelta, 0.001f));
        if (_spun < 1) return;
        _spun = -1;
        if (!_endsWithPrize) return;
        if (_payouts.Count > 0) RewardManager.Instance?.ApplyPayout(_payouts[0], this, false);
        ApplySnapshot();
        EnableSpinButtons(true);
    }

    /// The arrow is pushed by each wedge that passes, the shorter the faster they come.
    private void TickArrow(float angle, float speed)
    {
        int wedge = _pieceAngle == 0 ? 0 : (int)MathF.Ceiling((angle + _pieceAngle / 2f) / _pieceAngle);
        if (wedge != _prevWedge)
        {
            Tweens.Kill(_arrow);
            _arrow.LocalAngles = Vector3.Zero;
            _arrow.PunchTurn(new Vector3(0, 0, _arrowPush), SlowPush + (FastPush - SlowPush) * MathF.Min(speed / Fast, 1)).SetTime(TweenTime.Unscaled);
            AudioWrapper.Instance?.PostEvent("play_ui_gen_count");
        }
        _prevWedge = wedge;
    }

    private void ShowResults()
    {
        Shell.Instance!.GameActions.Queue(new GameActionWaitForModal(DisplayPrizeModal.Open()
            .Setup([.. _payouts.Select(payout => payout.Prize).OfType<Prize>()])));
        RewardManager.Instance?.ApplyPrizeAndChestReward(null, _payouts.SelectMany(payout => payout.ChestRewards), this, false);
        ApplySnapshot();
        EnableSpinButtons(true);
    }

    private void ApplySnapshot()
    {
        if (_snapshotUpdate is { } update)
        {
            _snapshotUpdate = null;
            Player.ClientStateSnapshotUpdate(update, "DailySpin");
            _spinProgress = Player.GameProgress.DailySpinProgress ?? new();
            if (this.Exists() && !IsClosing && _totalizerData is not null && _spinProgress.Totalizer is { } points)
                _totalizer.UpdateProgressWithDoobersEffect(points, _wheel.Position);
        }
        if (this.Exists()) RefreshSpinButtons();
    }

    /// Who leaves early has won all the same.
    public override void OnClosing()
    {
        base.OnClosing();
        ApplySnapshot();
    }

    private void OnCheckpointCollect(RewardCheckpoint checkpoint)
    {
        if (Shell.Instance!.GameActions.IsRunning || _snapshotUpdate is not null) return;      // what the turning wheel brings is older, and would undo it
        var request = new ConsumeDailySpinTotalizerCheckpointRequest { CheckpointPointer = new() { PointsRequirement = checkpoint.Requirement,
            TotalizerId = _activeDailySpin.TotalizerId } };
        Ask.Backend(Player.APIClient.Queue(Operations.DailySpinTotalizer, request), reply =>
        {
            _spinProgress = Player.GameProgress.DailySpinProgress ?? new();
            if (this.Exists() && _spinProgress.Totalizer is { } points) _totalizer.UpdateProgress(points);
            RewardManager.Instance?.ApplyPayout(reply.Payout, checkpoint.Exists() ? checkpoint : null, false);
        });
    }
}
