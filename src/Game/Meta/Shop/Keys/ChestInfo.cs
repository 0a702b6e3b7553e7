using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.Api.Game;

namespace Game.Meta;

/// How many keys there are for the next chest of the day. A full one bounces until it is opened.
public sealed partial class ChestInfo : Component
{
    private const float ChestAnimDuration = 0.8f, CycleTime = 3.05f, Blink = 0.23f;      // seconds
    private const float Stretch = 1.35f, Lift = 65;
    private const int DefaultKeys = 100;

    private Image progressBar = null!, ChestImage = null!, KeyImage = null!;
    private Label progressBarText = null!, ChestText = null!;
    private ScalingButton? ChestButton;
    private UiRect _flashTransform = null!, _flyingObjectsTarget = null!;
    [Authored] private bool _blockInventoryChanged;
    // A crouch, a leap, and a landing that gives a little
    [Authored] private Curve _collectChestScaleCurve = new(new(0, 0), new(0.12f, -0.45f), new(0.4f, 1), new(0.68f, -0.35f), new(0.84f, 0.12f), new(1, 0));
    [Authored] private Curve _collectChestPositionCurve = new(new(0, 0), new(0.12f, 0), new(0.42f, 1), new(0.68f, 0), new(1, 0));

    private int _currentProgressValue, _progressEndValue = DefaultKeys;
    private Tween? _activeTweener;
    private Sequence? _seq, _shineSeq, _keySeq;
    private bool _initialized;

    public Vector3 RewardPosition => _flyingObjectsTarget.Position;

    private static string NextChest => Rozaru.Player.Get()?.MetaGame?.GetNextDailyModeChestId() ?? "";
    private static int Keys => Rozaru.Player.Get()?.Inventory?.Rewards?.DailyModeKeys ?? 0;

    protected override void OnCreated()
    {
        ChestButton?.OnClick.AddListener(OpenChest);
        KeyImage.Material = new Material("Flash");
        KeyImage.Material["color"] = default;
        ChestImage.Alpha = 0;
        if (!_blockInventoryChanged && Rozaru.Player.Get() is { } player) player.InventoryChangedEvent += OnInventoryChanged;
    }

    protected override void OnEnabled() => ReadRules();

    private void ReadRules()
    {
        if (_initialized || Shell.Instance is null) return;
        _initialized = true;
        _progressEndValue = Rozaru.Player.Get()?.MetaGameSetup?.KeyRewards?.KeysPerChest ?? DefaultKeys;
        OnInventoryChanged();
    }

    protected override void Update() => ReadRules();

    protected override void OnDestroyed()
    {
        if (!_blockInventoryChanged && Rozaru.Player.Get() is { } player) player.InventoryChangedEvent -= OnInventoryChanged;
        _seq?.Kill();
        _shineSeq?.Kill();
        _keySeq?.Kill();
        _activeTweener?.Kill();
    }

    /// Keys that still fly are not undone by what the backend says meanwhile.
    private void OnInventoryChanged()
    {
        if (Rozaru.Player.Get() is { } player && !player.Pending.ArenaKeys.Has() && !player.Pending.ScratchKeys.Has()) ShowHeldKeys();
    }

    public void ShowHeldKeys() => SetProgress(Keys, 0, NextChest);
    public void AddKeyReward(int amount, float duration) => SetProgress(_currentProgressValue + amount, duration, NextChest);

    public void SetProgress(int newValue, float duration, string chestId)
    {
        int ready = _progressEndValue == 0 ? 0 : newValue / _progressEndValue, old = _currentProgressValue;
        _currentProgressValue = newValue;
        if (duration > 0 && newValue != old)
        {
            _activeTweener = Tweens.Value(old, newValue, duration, ShowKeys).OnEnd(ConsumeKeys);
            KeyBlinking(duration);
        }
        else
        {
            if (_activeTweener is { } running) running.Complete();
            _activeTweener = null;
            ShowKeys(newValue);
            ConsumeKeys();
        }
        if (ChestButton is null) return;
        if (chestId.Length > 0) Shell.Instance?.LoadSpriteFromAddress(ChestImage, Globals.GetChestSpriteAddressById(chestId));
        ChestText.SetNumber(ready);
        CollectChestEnable(ready > 0);
    }

    private void ShowKeys(float keys)
    {
        progressBar.Fill = _progressEndValue == 0 ? 0 : Math.Clamp(keys / _progressEndValue, 0, 1);
        progressBarText.Text = $"{MathF.Round(keys)}/{_progressEndValue}";
    }

    private static void ConsumeKeys() => Rozaru.Player.Get()?.Pending.ScratchKeys.Consume();

    private void OpenChest()
    {
        if (Rozaru.Player.Get() is not { } player || Shell.Instance is not { GameActions: { IsRunning: false } actions } || Keys < _progressEndValue) return;
        ChestButton!.Interactable = false;
        Ask.Backend(player.APIClient.Queue(Operations.ConsumeReward, new() { RewardType = ConsumeRewardType.DailyKeyChest }, reason: "open chest"), reply =>
        {
            if (reply.Chest is { } chest) actions.QueueFront(new GameActionOpenChest(chest, null, false));
            ShowHeldKeys();
        }, failed: ShowHeldKeys);
    }
}
