/*
 * Shows run values as text that counts towards its target, with an optional punch of the label on
 * a change. Setup takes the list of values and the texts from the configuration; from then on
 * Update calls UpdateText, which reads the level, moves the shown numbers and refreshes the
 * arguments of the text. The target, shown and argument arrays share the index of the value list,
 * so they must be replaced together with it. ShowScore writes the label and the room dots.
 */
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto.Ui;
using Proto.Vantor;
using AnimationPreset = Proto.Ui.ScoreIndicatorConfig.Types.AnimationPreset;

namespace Game.Client;

/// The numbers that the run is about: its rooms, or the damage done.
public sealed class ScoreIndicatorUi : LevelUiBase
{
    private const float SHOWN_VALUE_LERP_RATE = 7.5f;      // a second
    private const float LeastProgress = 0.75f;             // of the punch before, or the new one is left out

    private static readonly Dictionary<AnimationPreset, float> PUNCH_SCALES = new() { [AnimationPreset.SubtlePunch] = 0.3f,
        [AnimationPreset.ViolentPunch] = 0.6f };
    private static readonly Dictionary<AnimationPreset, float> PUNCH_DURATIONS = new() { [AnimationPreset.SubtlePunch] = 1,
        [AnimationPreset.ViolentPunch] = 0.3f };
    private static readonly Dictionary<AnimationPreset, int> PUNCH_VIBRATOS = new() { [AnimationPreset.SubtlePunch] = 3, [AnimationPreset.ViolentPunch] = 8 };

    [Authored] private LocalizedTextLabel _titleText = null!, _scoreText = null!;
    [Authored] private RoomDots? _roomDots;

    private LevelGo _level = null!;
    private bool _hasBeenSetUp;
    private LocalizedKey _scoreKey = LocalizedKey.Empty;
    private List<GameplayUiValue> _uiValuesToShow = [];
    private AnimationPreset _animationType;
    private int[] _currentTargetValues = [], _currentShownValues = [];
    private object?[] _displayArgs = [];
    private Tween? _animationTween;

    public void Setup(LevelGo level, IngameIndicatorConfig config)
    {
        var score = config.ScoreIndicatorConfig ?? new ScoreIndicatorConfig();
        (_level, _uiValuesToShow, _animationType) = (level, [.. score.Values], score.ScoreAnimation);
        (_currentTargetValues, _currentShownValues, _displayArgs) =
            (new int[_uiValuesToShow.Count], new int[_uiValuesToShow.Count], new object?[_uiValuesToShow.Count]);
        _titleText.SetLocalizationTextRef(score.TitleText);
        _scoreKey = new LocalizedKey(score.ScoreText ?? new TextRef());
        // Forced, because a value that is 0 equals its fresh entry and would otherwise leave its
        // argument null. The first values do not punch.
        UpdateText(forceArguments: true, forceText: true, animates: false);
        _hasBeenSetUp = true;
    }

    protected override void Update()
    {
        if (_hasBeenSetUp) UpdateText(false, false, true);
    }

    private void UpdateText(bool forceArguments, bool forceText, bool animates)
    {
        bool targetChanged = false, shownChanged = false;
        for (int i = 0; i < _uiValuesToShow.Count; i++)
        {
            int target = CurrentValue(_uiValuesToShow[i]), shown = _currentShownValues[i];
            // Compared before the new target is stored, so a change counts once and not for as
            // long as the number is still running.
            targetChanged |= target != _currentTargetValues[i];
            _currentTargetValues[i] = target;
            if (shown == target && !forceArguments) continue;
            if (shown != target)
            {
                // With 0 shown, a target of 100 and a delta of 0.02, the factor is 0.15 and the
                // step 15. The cap of 1 keeps a long frame from overshooting.
                int step = (int)MathF.Round((target - shown) * MathF.Min(1, SHOWN_VALUE_LERP_RATE * Clock.Delta));
                // Rounding gives 0 near the end, so at least 1 is moved towards the target;
                // otherwise the number would stop short of it.
                _currentShownValues[i] = shown += target > shown ? Math.Max(step, 1) : Math.Min(step, -1);
                shownChanged = true;
            }
            _displayArgs[i] = _uiValuesToShow[i] == GameplayUiValue.TotalPlayerDamageDealt
                ? ShortScaleFormatting.IntToShortScaleFormattedString(shown, "0.00", 1) : $"{shown}";
        }
        if (forceText || shownChanged) ShowScore();
        if (animates && targetChanged && _animationType != AnimationPreset.None) Punch();
    }

    private void ShowScore()
    {
        // Without a valid key the first argument is the text, or nothing if there are no values.
        _scoreText.SetNonLocalizedText(_scoreKey.IsValid() ? _scoreKey.GetLocalizedString(_displayArgs) : _displayArgs.FirstOrDefault() as string ?? "");
        int room = _uiValuesToShow.IndexOf(GameplayUiValue.CurrentRoom), rooms = _uiValuesToShow.IndexOf(GameplayUiValue.TotalRooms);
        // Dots need both values in the configuration. The current room follows the running number,
        // but the total is the target, so the row does not grow dot by dot.
        if (room >= 0 && rooms >= 0) _roomDots?.Show(_currentShownValues[room], _currentTargetValues[rooms]);
    }

    /// <summary>
    /// A game mode other than the placement run gives 0 for all values. Damage is rounded up, so
    /// 0.2 already shows as 1.
    /// </summary>
    private int CurrentValue(GameplayUiValue value) => _level.GameMode is not GameModePlacementRpg run ? 0 : value switch
    {
        GameplayUiValue.CurrentRoom => run.PrettyCurrentRoomNumber,
        GameplayUiValue.TotalRooms => run.NumRooms,
        GameplayUiValue.TotalPlayerDamageDealt => Maths.CeilToInt(_level.ClientLevelScene?.LocalPlayer?.TotalDamageDealt ?? 0),
        _ => 0,
    };

    private void Punch()
    {
        if (_animationTween is { IsDone: false } running)
        {
            // Frequent changes, such as damage, would otherwise restart the punch again and again.
            // Past this point the old one is completed before the next begins.
            if (running.Progress <= LeastProgress) return;
            running.Complete();
        }
        float scale = PUNCH_SCALES.GetValueOrDefault(_animationType);
        _animationTween = _scoreText.Transform.PunchScale(new Vector3(scale, scale, 1), PUNCH_DURATIONS.GetValueOrDefault(_animationType),
            PUNCH_VIBRATOS.GetValueOrDefault(_animationType), 0);
    }

    /// <summary>
    /// The tween works on the label's transform, so it must not outlive this component.
    /// </summary>
    protected override void OnDestroyed() => _animationTween?.Kill();
}
