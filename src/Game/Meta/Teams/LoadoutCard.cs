using Engine.Ui;
using Game.Client;
using Game.Ui;

namespace Game.Meta;

/// A place in a team, or a hero who may take one.
public sealed partial class LoadoutCard : CardBasic
{
    public enum Mode { Normal, SelectableTicked, SelectableUnticked, Disabled, Empty }

    private static readonly Color _tickedColor = new(0.5f, 0.5f, 0.5f, 1);

    [Authored] private SceneObject? _emptyPortrait, _tick;
    [Authored] private Label? _slotIndexText;
    [Authored] private ScalingButton? _leaderButton;
    [Authored] private Image? _heroLeaderIcon, _heroLeaderActiveIcon;      // could lead, leads

    private int _curIndexInSlot = -1;

    [NotAuthored] public Mode CurrentMode { get; private set; }
    [NotAuthored] public bool IsLeader { get; private set; }
    [NotAuthored] public bool CanBeLeader { get; private set; }

    public override void Setup(CardSetup card, params CardLayoutOption[]? options)
    {
        base.Setup(card, options);
        SetMode(Mode.Normal);
        CanBeLeader = card is HeroCardSetup hero && MetaGameTools.CanLead(hero.HeroId);
        SetLeader(false);
    }

    public void SetMode(Mode newMode)
    {
        CurrentMode = newMode;
        bool isEmpty = newMode == Mode.Empty;
        if (_cardRoot is not null) _cardRoot.ActiveSelf = !isEmpty;
        if (_emptyPortrait is not null) _emptyPortrait.ActiveSelf = isEmpty;
        if (_elemenatGlowImage is not null) _elemenatGlowImage.Object.ActiveSelf = !isEmpty;
        if (_canvasGroup is not null) _canvasGroup.Alpha = newMode == Mode.Disabled ? 0.5f : 1;
        if (_tick is not null) _tick.ActiveSelf = newMode == Mode.SelectableTicked;
        if (_cardImage is not null && newMode is Mode.Normal or Mode.SelectableUnticked or Mode.SelectableTicked)
            _cardImage.Color = newMode == Mode.SelectableTicked ? _tickedColor : Color.White;
        if (!isEmpty) return;
        Forget();
        CanBeLeader = false;
        SetLeader(false);
        if (_slotIndexText is null) return;
        _slotIndexText.Object.ActiveSelf = _curIndexInSlot != -1;
        _slotIndexText.SetNumber(_curIndexInSlot);
    }

    public void SetLeader(bool leader)
    {
        IsLeader = leader;
        if (_heroLeaderIcon is not null) _heroLeaderIcon.Object.ActiveSelf = CanBeLeader;
        if (_heroLeaderActiveIcon is not null) _heroLeaderActiveIcon.Object.ActiveSelf = CanBeLeader && leader;
    }

    public override void SetEnableButtons(bool enable)
    {
        base.SetEnableButtons(enable);
        SetEnableLeaderButton(enable);
    }

    public void SetEnableLeaderButton(bool enable)
    {
        if (_leaderButton is not null) _leaderButton.Enabled = enable;
    }

    public void HideLeaderButton()
    {
        if (_leaderButton is not null) _leaderButton.Object.ActiveSelf = false;
    }

    public void SetIndex(int index) => _curIndexInSlot = index;
}
