using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ExpeditionButton
{
    private const float Height = 262, PictureWidth = 306;

    private AsyncImageLoader _picture = null!;
    private LocalizedTextLabel _titleText = null!, _durationText = null!, _stateText = null!;
    private ProductContentArea _reward = null!;
    private ScalingButton _button = null!, _whole = null!;
    private UIProgressBar _timeLeft = null!;
    private ClockTimer _clockTimer = null!;
    private SceneObject _duration = null!;

    public static ExpeditionButton Create(Transform parent) => SceneObject.Build("Trip", parent, made =>
    {
        made.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height));
        var button = made.Add<ExpeditionButton>();
        button.BuildLook();
        button.CreateStates();
    }, isRect: true).Get<ExpeditionButton>()!;

    private void BuildLook()
    {
        var row = Kit.Frame(Transform, "row").Rect.Fill();
        _picture = row.AddRect("Picture").Place(new Vector2(0, 0.5f), new Vector2(16, 3), new Vector2(PictureWidth, Height - 44))
            .Object.Add<Image>(image => (image.KeepsAspect, image.CornerRadius, image.TakesHits) = (true, 24, false)).Object.Add<AsyncImageLoader>();
        var right = row.AddRect("About").Fill(PictureWidth + 30, 16, 16, 14);
        _titleText = GameKit.Print(right, 30);
        _titleText.Rect.Top(44);
        (_titleText.SmallestSize, _titleText.Wraps) = (20, false);
        _reward = ProductContentArea.Create(right.AddRect("Reward").Center(new Vector2(0.5f, 0.5f), new Vector2(0, 22), new Vector2(420, 130)), 6);
        _reward.Rect.LocalScale = new Vector3(0.66f, 0.66f, 1);

        _timeLeft = UIProgressBar.Create(right, 1);
        _timeLeft.EnableProgressText(false);
        _timeLeft.Rect.Bottom(48, 18);
        _clockTimer = ClockTimer.Paint(_timeLeft.Transform.AddRect("Clock").Fill(), new Vector2(0.5f, 0.5f));

        _button = GameKit.Button(right, "neutral", clicked: OnTapped, textSize: 34);
        _button.Rect.Bottom(88, 0, 10);
        _durationText = _button.Object.GetInChildren<LocalizedTextLabel>(inactiveToo: true)!;
        _durationText.Wraps = false;
        _duration = _button.Object;
        var ticket = ShopLook.Ticket(row, Palette.OwnLoss);
        ticket.Image.Rect.Center(new Vector2(0, 1), new Vector2(110, -26), new Vector2(190, 46));
        _stateText = ticket.Text;
        // Taps on the picture of who is out answer too.
        _whole = row.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (row.Object, 0.98f));
        _whole.OnClick.AddListener(OnTapped);
    }

    private void ShowTrip()
    {
        _titleText.SetLocalizationReference(LocalizationGlobals.MetaGame(_item.Title));
        _picture.LoadSpriteFromAddress(Globals.GetExpeditionImageAddress(_item.Art), true);
        _reward.Fill(_item.Reward, CardCollection.CardSettings);
    }

    private void Show(bool isRunning, LocalizedKey? state)
    {
        (_timeLeft.Object.ActiveSelf, _duration.ActiveSelf) = (isRunning, !isRunning);
        _stateText.Transform.Parent!.Object.ActiveSelf = _whole.Enabled = state is not null;
        _stateText.SetLocalizationReference(state ?? LocalizationEntries.EMPTY);
        GameKit.Paint(_button, "neutral");
    }

    private void ShowIdle()
    {
        Show(false, null);
        if (Transform.SiblingIndex == ExpeditionPanel.FrontSlot) _expeditionPanel.SwitchWithEmptySlot(Transform);
    }

    private void ShowRunning()
    {
        MoveToFront();
        Show(true, LocalizationEntries.EVENTS_ON_THE_WAY);
    }

    private void ShowBack(bool isAnimated)
    {
        if (!isAnimated) MoveToFront();
        Show(false, LocalizationEntries.EVENTS_BACK);
        GameKit.Paint(_button, "reward");
        _durationText.SetLocalizationReference(LocalizationEntries.UI_CLICK_TO_COLLECT);
        _button.Interactable = true;
        _durationText.Transform.LocalScale = Vector3.One * 0.1f;
        _durationText.Transform.ScaleTo(1, 0.5f).SetEase(Ease.InOutBack).SetDelay(isAnimated ? 0.7f : 0.05f);
    }

    private void SetDimmed(bool isDimmed)
    {
        if (isDimmed) Show(false, null);
        _button.Interactable = !isDimmed;
        EventPage.SetDimmed(this, isDimmed);
    }
}
