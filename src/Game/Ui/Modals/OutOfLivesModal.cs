/*
 * Offers up to two ways to continue a lost battle and reports what the player did. Build prepares
 * one option as a template, and Setup fills it and its copy from the offers, then starts the
 * countdown. Taking an offer leads through Revive to onContinue, while the close button and the
 * back key lead through OnClosePressed to onCancel.
 */
using Engine.Ui;
using Proto.GameData.Config;

namespace Game.Ui;

/// The battle is lost, unless the player goes on for a price. The countdown only looks urgent.
public sealed class OutOfLivesModal : Modal
{
    private const int MAX_CONTINUE_OPTIONS = 2, CountdownSeconds = 5;
    private const float CountdownDelay = 0.45f;      // seconds

    private readonly List<GameoverContinueOption> _continueOptions = [];
    private GameoverContinueOption _continueOptionTemplate = null!;
    private UiRect _continueOptionsRoot = null!;
    private UITimer _fakeTimer = null!;

    public Action? onCancel { get; set; }

    /// Gets the id of the way that the player took.
    public Action<ulong>? onContinue { get; set; }

    public static OutOfLivesModal Open() => UIModalService.Open<OutOfLivesModal>("InGame/OutOfLivesModal");

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_CONTINUE);
        _fakeTimer = UITimer.Create(frame.AddRoom("Countdown", 190), 180);
        _continueOptionsRoot = frame.Buttons.Rect;
        _continueOptionTemplate = _continueOptionsRoot.AddRect("Continue").Object.Add<GameoverContinueOption>();
    }

    public OutOfLivesModal Setup(IEnumerable<GameoverContinue> possibleGameOverContinues)
    {
        foreach (var offer in possibleGameOverContinues.Take(MAX_CONTINUE_OPTIONS))
        {
            // The first offer uses the template itself, so no spare option is left over; a second
            // one gets a copy in the same row.
            var option = _continueOptions.Count == 0 ? _continueOptionTemplate : _continueOptionTemplate.Object.Copy(_continueOptionsRoot).Get<GameoverContinueOption>()!;
            _continueOptions.Add(option);
            option.Setup(offer, Revive);
        }
        // Starts after 0.45 seconds and runs for 5; with null as its callback, nothing happens at
        // the end.
        _fakeTimer.StartCountdown(CountdownSeconds, CountdownDelay, null);
        return this;
    }

    private void Revive(GameoverContinue taken)
    {
        // Calls Close and not OnClosePressed, which would also report a cancel.
        Close();
        onContinue?.Invoke(taken.Header.Id);
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        onCancel?.Invoke();
    }
}
