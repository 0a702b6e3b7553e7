using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;
using Position = Proto.Reminder.Types.Bubble.Types.Position;

namespace Game.Meta;

/// A few words beside what they are about.
public sealed class ReminderSpeechBubble : Component
{
    private const float _pivotOffset = 0.15f, Width = 400, Height = 116, TailSize = 34, PoleWidth = 12, ThinPole = 8;      // logical units

    private readonly Image[] _tails = new Image[6];      // in the order of positions
    private Image _pole = null!;
    private LocalizedTextLabel _titleText = null!, _bodyText = null!;
    private Reminder.Types.Bubble? _bubbleInfo;
    private SceneObject? _currentTarget;
    private Action? _onDismiss;

    public static ReminderSpeechBubble Create(Transform parent)
    {
        var rect = parent.AddRect("Reminder");
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vector2.Zero, Vector2.Zero, new Vector2(Width, Height));
        return rect.Object.Add<ReminderSpeechBubble>();
    }

    protected override void OnCreated()
    {
        for (int i = 0; i < _tails.Length; i++)
        {
            float x = (i % 3) switch { 0 => i < 3 ? 1 - _pivotOffset : _pivotOffset, 1 => 0.5f, _ => i < 3 ? _pivotOffset : 1 - _pivotOffset };
            var tail = Transform.AddRect("Tail").Center(new Vector2(x, i < 3 ? 0 : 1), new Vector2(0, i < 3 ? 10 : -8), new Vector2(TailSize, TailSize));
            tail.LocalAngles = new Vector3(0, 0, 45);
            _tails[i] = tail.Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.BirchRow, false));
        }
        _pole = Transform.AddRect("Pole").Object.Add<Image>(image => (image.Color, image.TakesHits) = (Palette.BirchRow, false));
        var back = Kit.Frame(Transform, "row");
        back.Rect.Fill();
        back.TakesHits = false;      // the tap that sends it away reaches what lies below
        _titleText = GameKit.Print(Transform, 28);
        _titleText.Rect.Top(36, 12, 20);
        _titleText.SmallestSize = 24;
        _bodyText = GameKit.Print(Transform, 24, isSecond: true);
        _bodyText.Rect.Fill(18, 12, 18, 46);
        _bodyText.SmallestSize = 20;
    }

    public void Setup(Reminder.Types.Bubble bubble)
    {
        _bubbleInfo = bubble;
        _titleText.SetLocalizationReference("TutorialTexts", bubble.LocalizedTitleText);
        _bodyText.SetLocalizationReference("TutorialTexts", bubble.LocalizedText);
        _onDismiss = null;
        Object.ActiveSelf = true;
        if (TutorialHelper.IsBanner(bubble.Target))
            (_currentTarget, _onDismiss) = (TutorialHelper.FocusOnMainMenuBanner(bubble.Target), () => TutorialHelper.SetAutoPlayLockCarousel(false));
        else _currentTarget = TutorialHelper.FindSceneObjectWithId(bubble.Target);
    }

    public void Reposition()
    {
        if (_bubbleInfo is not { } info || !_currentTarget.Exists() || !TutorialRunner.GetSpotRect(_currentTarget, true, out var rect, out _)) return;
        bool isAbove = info.Position <= Position.AboveRight;
        float x = info.Position switch
        {
            Position.AboveLeft or Position.BelowRight => 1 - _pivotOffset,
            Position.AboveRight or Position.BelowLeft => _pivotOffset,
            _ => 0.5f,
        };
        Rect.Pivot = new Vector2(x, isAbove ? 0 : 1);
        var anchor = (Vector2)ToLocal(new Vector2(rect.Center.X, isAbove ? rect.YMax : rect.Y) + new Vector2(info.OffsetX, info.OffsetY));
        float lift = 0;
        if (isAbove && info.Target != UIElementId.ElementMainmenuGamemodepanelArena
            && TutorialRunner.GetSpotRect(TutorialHelper.FindSceneObjectWithId(UIElementId.ElementMainmenuGamemodepanelArena), true, out var play, out _))
        {
            // PLAY stays free: the bubble stands above it, and its pole beside it.
            var (from, to) = (ToLocal(new Vector2(play.X, play.Y)), ToLocal(new Vector2(play.XMax, play.YMax)));
            if (anchor.X - x * Width < to.X && anchor.X + (1 - x) * Width > from.X && anchor.Y < to.Y)
            {
                lift = to.Y - anchor.Y;
                if (anchor.X > from.X && anchor.X < to.X) anchor.X = anchor.X > (from.X + to.X) / 2 ? to.X : from.X;
            }
        }
        _pole.Enabled = lift > 0;
        // Above the shop stands a chest with its words: past them there is room for a thin pole at the bubble's edge, like a flag's.
        if (info.Position == Position.AboveRight) _pole.Rect.Place(Vector2.Zero, new Vector2(-ThinPole / 2, -lift), new Vector2(ThinPole, lift + Height / 2));
        else _pole.Rect.Place(new Vector2(x, 0), new Vector2(0, -lift), new Vector2(PoleWidth, lift + PoleWidth));
        for (int i = 0; i < _tails.Length; i++) _tails[i].Enabled = i == (int)info.Position - 1 && lift == 0;
        Rect.LocalPosition = anchor + new Vector2(0, lift);

        Vector3 ToLocal(Vector2 point) => Transform.Parent!.PointToLocal(point);
    }

    public void DoPunch()
    {
        Transform.LocalScale = Vector3.Zero;
        Transform.ScaleTo(1, 0.5f).SetEase(Ease.OutBack);
    }

    public void Dismiss()
    {
        Tweens.Kill(Transform);
        Transform.LocalScale = Vector3.One;
        Transform.ScaleTo(0, 0.3f).SetEase(Ease.OutBack);
        _onDismiss?.Invoke();
    }
}
