/*
 * Opens, replaces and closes the tutorial's message boxes, and works out where they stand. Boxes
 * opened by number stay in a dictionary until they are closed; the step's box is a single slot,
 * kept with the data and the owner it was made for. NewMsgBox builds both kinds: it asks Place for
 * pixels, then picks the overlay call by style.
 */
using Game.Battle;
using Game.Floor;
using static Game.Battle.MsgBox;

namespace Game.Client;

/// The boxes with words: one for the step, and any number that the level opens by name.
public sealed partial class LevelTutorialRunner
{
    private readonly Dictionary<uint, SceneObject?> _msgBoxes = [];      // by the level's number
    private MsgBox? _currentTutorialStepMsgBox;
    private TutorialStep? _currentTutorialStepMsgBoxOwner;
    private SceneObject? _currentTutorialStepMsgBoxGo;

    public void OpenMsgBox(uint id, MsgBox msgBox, Action? buttonAction) => _msgBoxes[id] = NewMsgBox(msgBox, buttonAction);

    public void CloseMsgBox(uint id)
    {
        if (_msgBoxes.Remove(id, out var box)) box?.Destroy();
    }

    public void CloseAllMsgBoxes()
    {
        foreach (var box in _msgBoxes.Values) box?.Destroy();
        _msgBoxes.Clear();
        // Null in place of a box closes the step's box as well and forgets its owner.
        ShowTutorialStepMsgBox(null, null, null);
    }

    /// A box that shows the same already stays as it is. None closes it.
    public void ShowTutorialStepMsgBox(TutorialStep? owner, MsgBox? msgBox, Action? buttonAction)
    {
        // Callers come here every frame, and this return keeps the box from being built anew each
        // time. The owner and action of the first call stay with it.
        if (msgBox == _currentTutorialStepMsgBox) return;
        if (_currentTutorialStepMsgBoxGo.Exists()) _currentTutorialStepMsgBoxGo.Destroy();
        (_currentTutorialStepMsgBox, _currentTutorialStepMsgBoxOwner) = (msgBox, owner);
        _currentTutorialStepMsgBoxGo = msgBox is null ? null : NewMsgBox(msgBox, buttonAction);
    }

    public SceneObject? NewMsgBox(MsgBox msgBox, Action? buttonAction)
    {
        var (position, pivot, width) = Place(msgBox);
        if (msgBox.Style != BoxStyle.Old) return Overlay.NewMessageBoxV2(position, pivot, width, new TutorialMessageBoxConfig(msgBox, buttonAction));
        int align = msgBox.Align switch { MsgBox.TextAlign.Left => -1, MsgBox.TextAlign.Right => 1, _ => 0 };
        return buttonAction is null
            ? Overlay.NewMessageBox(msgBox.Text, position, pivot, width, -1, align)
            : Overlay.NewMessageBoxWithButton(msgBox.Text, position, pivot, msgBox.ButtonText, buttonAction, width, -1, align);
    }

    private (Vector2 Position, Vector2 Pivot, float Width) Place(MsgBox box)
    {
        var (safe, screen) = (Shell.SafeArea, Host.Screen.Size);
        float width = MathF.Min(safe.Width, screen.X), height = MathF.Min(safe.Height, screen.Y);
        // Anchors count row by row with three columns: 5 gives column 2 and row 1, the right edge
        // at middle height.
        var (column, row) = ((int)box.Anchor % 3, (int)box.Anchor / 3);
        // Offsets are shares of the width, and in the last column they run inwards. With a width
        // of 1000 and an offset of 0.1 the columns give 100, 600 and 900.
        float x = column switch { 0 => box.OffsetX * width, 1 => width / 2 + box.OffsetX * width, _ => width - box.OffsetX * width };
        // Row 0 measures back from the far edge with pivot 1, row 2 from safe.Y with pivot 0.
        // Later rows stand on the placement layout's lowest point, or on safe.Y if there is no
        // layout.
        var (y, up) = row switch
        {
            0 => (safe.Y + height - box.OffsetY * height, 1f),
            1 => (safe.Y + height / 2 + box.OffsetY * height, 0.5f),
            2 => (safe.Y + box.OffsetY * height, 0),
            _ => ((_levelUi?.PlacementLayout is { } layout ? layout.LowestWorldYForTutorialMsgBox : safe.Y) + box.OffsetY * height, 0),
        };
        return (new Vector2(safe.X + x, y), new Vector2(column / 2f, up), box.Width * width);
    }
}
