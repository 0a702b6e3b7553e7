/*
 * Prepares a button for a leaderboard and the modal that shows one. The button's title, state,
 * click action and offset are set by separate calls, and Clear readies it for another use.
 */
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

public sealed partial class LeaderboardButton
{
    [Authored] private LocalizedTextLabel? _title;

    /// Game modes have no boards of their own.
    public void Setup(GameModeContext context) { }

    public void SetButtonTitle(LocalizedKey title) => _title?.SetLocalizationReference(title);
    /// <summary>
    /// Needs a ScalingButton on the same object, as does adding a listener; Clear copes without
    /// one.
    /// </summary>
    public void EnableButton(bool isEnabled) => Object.Get<ScalingButton>()!.Enabled = isEnabled;
    /// <summary>
    /// Listeners add up, so a reused button must be cleared first, or its earlier actions run as
    /// well.
    /// </summary>
    public void AddOnClickCallback(Action listener) => Object.Get<ScalingButton>()!.OnClick.AddListener(listener);
    public void SetOffset(float x, float y) => Rect.AnchoredPosition = new Vector2(x, y);

    public void Clear()
    {
        Object.Get<ScalingButton>()?.OnClick.RemoveAllListeners();
        (_currentLeaderBoardParams, _previousLeaderBoardParams) = (null, null);
    }
}

public sealed partial class LeaderboardModal
{
    /// <summary>
    /// The modal keeps nothing itself; the view gets the board, payout, title and tab unchanged.
    /// </summary>
    public void Setup(string boardId, ulong boardPayoutId, LocalizedKey title, LeaderboardView.ELeaderboardTabs tab) =>
        _leaderboardView.Setup(boardId, boardPayoutId, title, tab);
}
