using Engine.Ui;
using Game.Floor;
using TrophyItem = Proto.Config.TrophyProgress.Types.Item;

namespace Game.Meta;

/// A bar with two fills, one behind the other, steps along it, and what waits at its end.
public sealed partial class GameProgressBar : Component
{
    public sealed class GoalParams
    {
        public enum Type { None, Chest, TrophyMilestone }

        public Type goalType;
        public bool showChecked;
        public string chestId = "";
        public TrophyItem? trophyMilestone;
    }

    private const float BAR_1_MIN_FOR_SHADOW = 0.02f, BAR_1_MAX_FOR_SHADOW = 0.93f, BAR_DIFF_MIN_FOR_SHADOW = 0.02f;
    private const float GoalSize = 76, LineWidth = 4;      // logical units

    [Authored] private Engine.Ui.ProgressBar _barTop1 = null!, _barTop2 = null!;
    [Authored] private Image _barShadow = null!, _checkmark = null!, _chestImage = null!;
    [Authored] private UiRect _gradationLinesRoot = null!;
    [Authored] private Image _gradationLineTemplate = null!;
    [Authored] private TrophyMilestone _trophyMilestone = null!;

    private List<UiRect>? _gradationLines;

    /// Its height is the bar's; the goal looks out above and below.
    public static GameProgressBar Create(Transform parent)
    {
        var root = Kit.Picture(parent, "bar");
        root.Kind = ImageKind.Sliced;
        var best = Fill(root.Transform, "bar-fill");
        best.FillRect!.Object.Get<Image>()!.Alpha = 0.45f;
        var now = Fill(root.Transform, "bar-fill");
        var lines = root.Transform.AddRect("Steps").Fill(6, 8, 6, 8);
        Image Line(Color color) => lines.AddRect("Line").Object.Add<Image>(image => (image.Color, image.TakesHits) = (color, false));
        var (shadow, line) = (Line(Palette.Ink), Line(Palette.Ink.WithAlpha(0.5f)));
        var goal = root.Transform.AddRect("Goal").Center(new Vector2(1, 0.5f), Vector2.Zero, new Vector2(GoalSize, GoalSize));
        var chest = goal.AddRect("Chest").Fill().Object.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        var milestone = TrophyMilestone.Create(goal, GoalSize);
        var check = Kit.Picture(goal, "check", 0.7f);
        check.Rect.Center(new Vector2(1, 0), new Vector2(-12, 10), check.Rect.Size);
        return root.Object.Add<GameProgressBar>(made =>
        {
            (made._barTop1, made._barTop2, made._barShadow, made._gradationLinesRoot, made._gradationLineTemplate) = (now, best, shadow, lines, line);
            (made._checkmark, made._chestImage, made._trophyMilestone) = (check, chest, milestone);
        });
    }

    private static Engine.Ui.ProgressBar Fill(Transform bar, string piece)
    {
        var room = bar.AddRect("Room").Fill(6, 6, 6, 6);
        var fill = Kit.Picture(room, piece);
        fill.Kind = ImageKind.Sliced;
        return room.Object.Add<Engine.Ui.ProgressBar>(made => (made.FillRect, made.Glide) = (fill.Rect.Fill(), 0));
    }

    public void Setup(float progress1, float progress2, int numGradations, GoalParams goalParams) =>
        Setup(progress1, (float?)progress2, numGradations, goalParams);

    private void Setup(float progress1, float? progress2, int numGradations, GoalParams goalParams)
    {
        SetupGoal(goalParams);
        _barTop1.Value = progress1;
        _barTop2.Object.ActiveSelf = progress2 is not null;
        _barTop2.Value = progress2 ?? 0;
        _barShadow.Object.ActiveSelf = progress1 is >= BAR_1_MIN_FOR_SHADOW and <= BAR_1_MAX_FOR_SHADOW && progress2 - progress1 >= BAR_DIFF_MIN_FOR_SHADOW;
        PlaceLine(_barShadow.Rect, progress1);
        SetupGradations(Math.Max(0, numGradations - 1));
    }

    private void SetupGoal(GoalParams goal)
    {
        var type = goal.goalType;
        bool isChest = type == GoalParams.Type.Chest, isMilestone = type == GoalParams.Type.TrophyMilestone && goal.trophyMilestone is not null;
        _checkmark.Object.ActiveSelf = goal.showChecked && (isChest || isMilestone);
        (_chestImage.Object.ActiveSelf, _trophyMilestone.Object.ActiveSelf) = (isChest, isMilestone);
        if (isChest) Shell.Instance?.LoadSpriteFromAddress(_chestImage, Globals.GetChestSpriteAddressById(goal.chestId));
        if (isMilestone)
            _trophyMilestone.Setup((int)goal.trophyMilestone!.RequiredTrophies, goal.trophyMilestone.RequirementIcon,
                (int)goal.trophyMilestone.RequirementLevel);
    }

    private void SetupGradations(int count)
    {
        _gradationLineTemplate.Object.ActiveSelf = false;
        _gradationLines ??= [];
        while (_gradationLines.Count < count)
            _gradationLines.Add(_gradationLinesRoot.AddRect("Line").Object.Add<Image>(line =>
                (line.Color, line.TakesHits) = (_gradationLineTemplate.Color, false)).Rect);
        for (int i = 0; i < _gradationLines.Count; i++)
        {
            _gradationLines[i].Object.ActiveSelf = i < count;
            if (i < count) PlaceLine(_gradationLines[i], (i + 1f) / (count + 1));
        }
    }

    private static void PlaceLine(UiRect line, float at)
    {
        (line.AnchorMin, line.AnchorMax) = (new Vector2(at, 0), new Vector2(at, 1));
        (line.SizeDelta, line.AnchoredPosition) = (new Vector2(LineWidth, 0), Vector2.Zero);
    }
}
