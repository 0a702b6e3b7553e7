using Engine.Ui;
using Proto.GameData.Quests;

namespace Game.Meta;

/// In a list that is sorted anew, a row slides over from where its quest stood.
public sealed partial class QuestDisplay
{
    private const float MoveTime = 0.45f;      // seconds

    private float _way, _timeLeft;

    public bool IsMoving => _timeLeft > 0;

    /// Below the list's upper end, as it is seen now.
    public float Place => Rect.AnchoredPosition.Y - ((UiRect)Transform.Parent!).Size.Y + _row.AnchoredPosition.Y;

    public void MoveFrom(float? place)
    {
        _row.AnchoredPosition = default;
        _way = place - Place ?? 0;
        _timeLeft = MathF.Abs(_way) < 1 ? 0 : MoveTime;
        ShowWay();
    }

    private void Move()
    {
        if (!IsMoving) return;
        _timeLeft = MathF.Max(0, _timeLeft - Clock.UnscaledDelta);
        ShowWay();
    }

    /// "Collect" is pressed where it comes to rest, and no row that passes lies before it.
    private void ShowWay()
    {
        _row.AnchoredPosition = new Vector2(0, _way * MathF.Pow(_timeLeft / MoveTime, 3));
        _landing.AnchoredPosition = ProgressState == QuestProgressState.PendingCollect ? -_row.AnchoredPosition : default;
        _row.Object.Get<Image>()!.TakesHits = !IsMoving;
    }
}
