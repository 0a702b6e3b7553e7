using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The keys for the arena as a bar, and when the next ones come. Between the backend's replies it counts on by the same rules.
public sealed partial class ArenaKeysAvaliableInfo : TolvenarkFiniteStateMachine
{
    public enum EState { Idle, Recharging, CollectReward }

    public const float Height = 84;      // logical units

    private const float FillTime = 0.5f;      // seconds

    private Engine.Ui.ProgressBar progressBar = null!;
    private Label progressBarText = null!, RechargeKeyAmountText = null!;
    private LocalizedTextLabel TimerFilledText = null!;
    private SceneObject KeyPoolSection = null!;
    private ClockTimer _clockTimer = null!;
    private int _currentKeyPool, _keysInArenaPool, _secondsToRecharge, _arenaPoolRechargeKeyCount;
    private bool _initialized;

    private static Player Player => Rozaru.Player.Get()!;
    private static Proto.Player.Inventory.Types.Rewards Held => Player.Inventory.Rewards ??= new();
    private long TimeLeft => Held.ArenaModeTimer + _secondsToRecharge - Player.ServerTimeRaw;

    public static ArenaKeysAvaliableInfo Create(Transform parent)
    {
        var made = parent.AddRect("Arena keys").Object.Add<ArenaKeysAvaliableInfo>();
        made.BuildLook();
        made.CreateState(EState.Idle, null, _ => made.ShowRecharge(false), null);
        made.CreateState(EState.Recharging, made.Recharge, _ => made.ShowRecharge(true), null);
        made.CreateState(EState.CollectReward, null, _ => made.ShowRecharge(false), null);
        return made;
    }

    private void BuildLook()
    {
        Kit.Frame(Transform, "row").Rect.Fill();
        var key = Kit.Picture(Transform, "key-silver", 0.5f);
        key.Rect.Center(new Vector2(0, 0.5f), new Vector2(40, 2), key.Rect.Size);
        var caption = GameKit.Print(Transform, 28, LocalizationEntries.UI_KEYS_PLAY_TO_WIN);      // what is left in the arena, not what the player has
        caption.Rect.Place(new Vector2(0, 0.5f), new Vector2(72, 2), new Vector2(200, 40));
        (caption.Align, caption.Wraps, caption.SmallestSize) = (TextAlign.Left, false, 20);
        progressBar = Kit.Bar(Transform);
        progressBar.Rect.Place(new Vector2(0, 0.5f), new Vector2(278, 2), new Vector2(156, 46));
        progressBarText = Kit.Text(progressBar.Transform, "", 28);

        var next = Transform.AddRect("Next keys").Fill(438, 0, 16, 0);
        KeyPoolSection = next.Object;
        RechargeKeyAmountText = Kit.Print(next, "", 30);
        RechargeKeyAmountText.Rect.Place(new Vector2(0, 0.5f), new Vector2(0, 2), new Vector2(50, 44));
        _clockTimer = ClockTimer.Print(next.AddRect("Clock").Fill(50, 4, 0, 0));
        TimerFilledText = GameKit.Print(Transform, 26, LocalizationEntries.MENU_KEYS_FULL, isSecond: true);
        TimerFilledText.Rect.Fill(446, 4, 16, 0);
        (TimerFilledText.Wraps, TimerFilledText.SmallestSize) = (false, 20);
    }

    private void ShowRecharge(bool isRecharging) => (KeyPoolSection.ActiveSelf, TimerFilledText.Object.ActiveSelf) = (isRecharging, !isRecharging);

    private void ReadRules()
    {
        if (_initialized || Player.MetaGameSetup?.KeyRewards is not { } rules) return;
        (_secondsToRecharge, _keysInArenaPool, _arenaPoolRechargeKeyCount) =
            ((int)(rules.ArenaPoolRechargeTimeMinutes * 60), rules.KeysInArenaPool, rules.ArenaPoolRechargeKeyCount);
        RechargeKeyAmountText.Text = $"+{_arenaPoolRechargeKeyCount}";
        _initialized = true;
    }

    public void Setup(int keysOnTheWay)
    {
        ReadRules();
        if (keysOnTheWay < 1) GoToNextState(snapToValue: true);
        else ChangeState(EState.CollectReward);
        SetProgress(keysOnTheWay + Held.ArenaModeKeyPool, 0);
    }

    private void GoToNextState(bool snapToValue)
    {
        AddKeysThatAreDue();
        if (_currentKeyPool != Held.ArenaModeKeyPool) SetProgress(Held.ArenaModeKeyPool, snapToValue ? 0 : FillTime);
        ChangeState(Held.ArenaModeTimerStarted == 1 && TimeLeft > 0 ? EState.Recharging : EState.Idle);
    }

    /// Only for the eyes: the backend's next reply takes its place.
    private void AddKeysThatAreDue()
    {
        if (Held.ArenaModeTimerStarted != 1 || _secondsToRecharge <= 0 || _arenaPoolRechargeKeyCount <= 0) return;
        while (TimeLeft <= 0)
        {
            Held.ArenaModeTimer += _secondsToRecharge;
            Held.ArenaModeKeyPool += _arenaPoolRechargeKeyCount;
            if (Held.ArenaModeKeyPool < _keysInArenaPool) continue;
            (Held.ArenaModeKeyPool, Held.ArenaModeTimerStarted) = (_keysInArenaPool, 0);
            return;
        }
    }

    private void Recharge()
    {
        _clockTimer.UpdateTimer(TimeLeft);
        if (TimeLeft < 1) GoToNextState(snapToValue: false);
    }

    private void SetProgress(int newValue, float duration, Action? done = null)
    {
        ReadRules();
        int old = _currentKeyPool;
        _currentKeyPool = Math.Clamp(newValue, 0, _keysInArenaPool);
        Tweens.Kill(this);
        if (duration > 0 && old != _currentKeyPool) Tweens.Value(old, _currentKeyPool, duration, Show).SetTarget(this).OnEnd(() => done?.Invoke());
        else Show(_currentKeyPool);
    }

    private void Show(float keys)
    {
        progressBar.Value = _keysInArenaPool > 0 ? keys / _keysInArenaPool : 0;
        progressBarText.Text = $"{Maths.RoundToInt(keys)}/{_keysInArenaPool}";
    }
}
