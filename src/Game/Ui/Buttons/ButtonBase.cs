/*
 * Holds what buttons have in common: the two events, the flags that allow them, the `Interactable`
 * state and the sounds. It doesn't handle pointers itself: subclasses implement the pointer
 * methods, decide what counts as a click or a hold, and invoke `OnClick` and `OnHold`. `OnCreated`
 * builds the tween and `OnDestroyed` drops it together with the listeners, so overrides have to
 * call the base.
 */
using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// What all buttons of the game share: a click and a hold that screens listen to, their sounds, and whether they can be pressed.
public abstract partial class ButtonBase : Component, IPressed, IReleased, IEntered, IExited, IClicked, IChoosable
{
    public enum Sfx { None, Select, Back, Tab }

    [Authored] private bool _interactable = true, _onClickEnabled = true, _onHoldEnabled = true;
    [Authored] private Sfx _clickSfx = Sfx.Select, _holdSfx = Sfx.None;

    // Tween
    [Authored] private TweenAsset? _interactableTween;
    private Sequence? _interactableSequence;

    public ButtonEvent OnClick { get; } = new();
    public ButtonEvent OnHold { get; } = new();

    /// <summary>
    /// Only an answer: nothing here holds back a click when it is false, so a subclass has to ask
    /// before it invokes `OnClick`.
    /// </summary>
    protected bool IsClickAllowed => _onClickEnabled;
    protected bool IsHoldAllowed => _onHoldEnabled;

    public virtual bool Interactable
    {
        get => _interactable;
        set
        {
            // Before the assignment, since the tween is chosen by comparing the new value with the
            // old one.
            PlayInteractableTween(value);
            _interactable = value;
        }
    }

    /// <summary>
    /// Being allowed to hold isn't enough: a button whose clicks are switched off can't be chosen.
    /// </summary>
    bool IChoosable.CanBeChosen => _interactable && _onClickEnabled;

    /// Without the tween.
    protected void SetInteractableSilently(bool value) => _interactable = value;

    public void ToggleClickAllowed(bool isAllowed) => _onClickEnabled = isAllowed;
    public void ToggleOnHoldAllowed(bool isAllowed) => _onHoldEnabled = isAllowed;
    public void SetClickSfx(Sfx sfx) => _clickSfx = sfx;
    public void PlayClickSfx() => PlaySfx(_clickSfx);
    public void PlayHoldSfx() => PlaySfx(_holdSfx);

    /// <summary>
    /// Plays two sounds, a common click and the one that belongs to the kind. Without an
    /// `AudioWrapper` neither is heard.
    /// </summary>
    public static void PlaySfx(Sfx sfx)
    {
        if (AudioWrapper.Instance is not { } audio) return;
        var posted = sfx switch
        {
            Sfx.Select => "play_ui_gen_button_select",
            Sfx.Back => "play_ui_gen_button_back",
            Sfx.Tab => "play_ui_gen_button_tab",
            _ => null,
        };
        // `None` has to leave before the common click, or it would not be silent.
        if (posted is null) return;
        SimpleAudio_Manager.instance?.PlaySFX("button_click", true);
        audio.PostEvent(posted);
    }

    public abstract void OnPress(PointerEvent pointer);
    public abstract void OnRelease(PointerEvent pointer);
    public abstract void OnEnter(PointerEvent pointer);
    public abstract void OnExit(PointerEvent pointer);
    public abstract void OnPointerClick(PointerEvent pointer);

    /// <summary>
    /// Explicit, because the name `OnClick` already belongs to the event property of this class.
    /// </summary>
    void IClicked.OnClick(PointerEvent pointer) => OnPointerClick(pointer);

    /// The first finger, or the mouse that stands in for it.
    protected static bool IsFirst(PointerEvent pointer) => pointer.Id <= 0;

    protected override void OnCreated() => BuildInteractableTween();

    protected override void OnDestroyed()
    {
        OnClick.RemoveAllListeners();
        OnHold.RemoveAllListeners();
        DropInteractableTween();
    }
}
