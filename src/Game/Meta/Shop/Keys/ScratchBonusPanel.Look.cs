using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class ScratchBonusPanel
{
    public const float Height = 190;

    private SceneObject _comeAgain = null!;

    private static readonly Vector2 _boxSize = new(130, 112), _chestSize = new(210, 168);

    /// The boxes, and the chest that their keys open.
    public static ScratchBonusPanel Create(Transform parent)
    {
        var made = SceneObject.Build("Keys of the day", parent, made => made.Add<ScratchBonusPanel>(panel => panel.BuildLook((UiRect)made.Transform)),
            isRect: true);
        return made.Get<ScratchBonusPanel>()!;
    }

    private void BuildLook(UiRect root)
    {
        var row = Kit.Frame(root, "row").Rect.Fill(24, 0, 24, 0);
        _scratchesLeftText = Kit.Print(row, "", 30);
        _scratchesLeftText.Rect.Top(46, 12, 24);
        _scratchesLeftText.Rect.OffsetMax = _scratchesLeftText.Rect.OffsetMax.WithX(-_chestSize.X - 20);
        _scratchesLeftText.Align = TextAlign.Left;
        var comeAgain = GameKit.Print(row, 34, LocalizationEntries.UI_SCRATCH_TOMORROW, isSecond: true);
        comeAgain.Rect.Fill(24, 20, _chestSize.X + 20, 12);
        _comeAgain = comeAgain.Object;
        _scratchBonusButtons = [.. Enumerable.Range(0, Boxes).Select(i =>
        {
            var box = ScratchBonusButton.Create(row, _boxSize);
            box.Rect.Place(Vector2.Zero, new Vector2(18 + i * (_boxSize.X + 8), 16), _boxSize);
            box.Name = $"Box {i + 1}";
            return box;
        })];
        _badge = TolvenarkBadge.Create(row, showsCount: false);
        var chest = ChestInfo.Create(row, _chestSize);
        chest.Rect.Place(new Vector2(1, 0.5f), new Vector2(-14, 0), _chestSize);
        _ownChest = chest;
    }

    /// With the chest that stands beside the boxes.
    public void Setup() => Setup(_ownChest);
}
