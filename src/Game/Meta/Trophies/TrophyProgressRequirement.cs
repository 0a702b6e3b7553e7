using Engine.Ui;
using RequirementIcon = Proto.Config.TrophyProgress.Types.Item.Types.RequirementIcon;

namespace Game.Meta;

/// How many trophies a place on the road takes: a plain number, or a medal.
public sealed class TrophyProgressRequirement : Component
{
    [Authored] private SceneObject _normalRoot = null!;
    [Authored] private Label _normalText = null!;
    [Authored] private TrophyMilestone _specialMilestone = null!;

    public static TrophyProgressRequirement Create(Transform parent)
    {
        var root = parent.AddRect("Requirement");
        root.SizeDelta = new Vector2(96, 100);
        var plain = Kit.Picture(root, "level", 1.15f);
        var number = Kit.Text(plain.Transform, "", 30);
        number.Rect.Fill(6, 4, 6, 0);
        (number.SmallestSize, number.Wraps) = (20, false);
        var milestone = TrophyMilestone.Create(root, 100);
        return root.Object.Add<TrophyProgressRequirement>(made =>
            (made._normalRoot, made._normalText, made._specialMilestone) = (plain.Object, number, milestone));
    }

    public void SetMode(int requiredTrophies, RequirementIcon mode, int level)
    {
        bool isPlain = mode == RequirementIcon.ReqNormal;
        (_normalRoot.ActiveSelf, _specialMilestone.Object.ActiveSelf) = (isPlain, !isPlain);
        if (isPlain) _normalText.SetNumber(requiredTrophies);
        else _specialMilestone.Setup(requiredTrophies, mode, level);
    }
}
