using Engine.Ui;
using Game.Floor;
using Game.Ui;
using GameSpeedMode = Proto.SaveGame.Types.Options.Types.GameSpeedMode;

namespace Game.Client;

/// Shows one state out of several, and the next one with each click.
public partial class StateButton<T> : ScalingButton where T : notnull
{
    public sealed partial class ButtonState
    {
        public T index = default!;
        public int spriteIndex;
        public LocalizedKey text = LocalizedKey.Empty;

        public ButtonState? Next { get; set; }
    }

    [Authored] private Image? _stateImage;
    [Authored] private Sprite[] _stateSprites = [];
    [Authored] private LocalizedTextLabel? _text;

    private readonly Dictionary<T, ButtonState> _states = [];
    private T _currentStateIndex = default!;

    public T CurrentStateIndex => _currentStateIndex;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        UpdateState();
    }

    public void SetStates(IReadOnlyList<ButtonState>? states)
    {
        _states.Clear();
        if (states is not { Count: > 0 }) return;
        for (int i = 0; i < states.Count; i++)
        {
            _states.Add(states[i].index, states[i]);
            states[i].Next = states[(i + 1) % states.Count];
        }
        _currentStateIndex = states[0].index;
    }

    /// Other texts and pictures for states that are there already.
    public void UpdateButtonStates(IReadOnlyList<ButtonState> states)
    {
        for (int i = 0; i < states.Count; i++)
            if (_states.TryGetValue(states[i].index, out var known)) (known.text, known.spriteIndex) = (states[i].text, states[i].spriteIndex);
        UpdateState();
    }

    /// Tells whether that was another state. Nobody hears a click.
    public bool SetWithoutInvoke(T value)
    {
        if (EqualityComparer<T>.Default.Equals(value, _currentStateIndex) || !_states.ContainsKey(value)) return false;
        _currentStateIndex = value;
        UpdateState();
        return true;
    }

    public void Cycle()
    {
        if (!_states.TryGetValue(_currentStateIndex, out var state) || state.Next is not { } next) return;
        _currentStateIndex = next.index;
        UpdateState();
    }

    /// Whoever listens to clicks sees the new state already.
    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!Interactable) return;
        Cycle();
        base.OnPointerClick(pointer);
    }

    public new void UpdateState()
    {
        base.UpdateState();
        _states.TryGetValue(_currentStateIndex, out var state);
        if (_stateImage is { } image) image.Sprite = state is null ? null : _stateSprites.ElementAtOrDefault(state.spriteIndex);
        _text?.SetLocalizationReference(state?.text ?? LocalizationEntries.EMPTY);
    }
}

public sealed class StateButtonBool : StateButton<bool>;

public sealed class StateButtonSpeed : StateButton<GameSpeedMode>;
