/*
 * Handles taps, holds, toasts and the animation with which a card appears. The button calls
 * OnClick, registered when the card is created, and OnHold, registered while a hold callback is
 * set. OnClick tries the callback first, then the action that the options chose.
 */
using Game.Client;
using Game.Ui;
using static Game.Meta.CardLayoutOption;

namespace Game.Meta;

public partial class CardBasic
{
    private const float AppearTime = 0.2f;      // seconds

    /// <summary>
    /// Setup enables the button by what is set at that time; a callback given later doesn't enable
    /// it by itself.
    /// </summary>
    public void SetOnClickCallback(Action<CardBasic>? callback) => _onClickCallback = callback;

    /// The button hears of it only then: a hold that nobody waits for is a click.
    public void SetOnHoldCallback(Action<CardBasic>? callback)
    {
        _onHoldCallback = callback;
        // Removing first keeps a second call from registering OnHold twice.
        _button?.OnHold.RemoveListener(OnHold);
        if (callback is not null) _button?.OnHold.AddListener(OnHold);
    }

    public virtual void SetEnableButtons(bool enable)
    {
        if (_button is not null) _button.Enabled = enable;
    }

    /// A callback takes the place of everything else.
    private void OnClick()
    {
        if (_onClickCallback is not null)
        {
            _onClickCallback(this);
            return;
        }
        // Actions other than the toast open the modal, and just for currencies. It gets -1 in
        // place of the amount unless the action is GoodsAndResourcesInfoModal.
        if (_actionOnClickType == ActionOnClick.ToastText) ShowToast();
        else if (_actionOnClickType != ActionOnClick.None && _cardSetup.CardType == CardType.GameCurrency)
            GoodsAndResourcesInfoModal.Show(_cardSetup.GameCurrencyType,
                _actionOnClickType == ActionOnClick.GoodsAndResourcesInfoModal ? _cardSetup.Amount : -1);
    }

    private void OnHold() => _onHoldCallback?.Invoke(this);

    public void ShowToast()
    {
        if (_cardSetup.ToastLocalizedText is not { } toast) return;
        TolvenarkFloatingTextManager.Instance?.ShowText("card_toast", Transform.Position, toast, toast.ToString(), null, null, toast.Arguments ?? []);
    }

    /// Comes in from in front of the screen.
    public virtual void ShowCard(float delay)
    {
        Transform.LocalScale = Vector3.One * 1.5f;
        // An earlier run would still pull at the same scale and alpha.
        _showSeq?.Kill();
        _showSeq = Tweens.Sequence();
        _showSeq.SetTarget(this);
        _showSeq.Insert(delay, Transform.ScaleTo(1, AppearTime));
        if (_canvasGroup is { } group)
        {
            group.Alpha = 0;
            _showSeq.Insert(delay, group.FadeTo(1, AppearTime));
        }
        // With a delay of 0.3, the card counts as visible after 0.5 seconds, when scale and fade
        // are done.
        _showSeq.OnEnd(() => _isCardVisible = true);
        Object.ActiveSelf = true;
    }
}
