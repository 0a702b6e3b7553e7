using Engine.Ui;
using RequirementIcon = Proto.Config.TrophyProgress.Types.Item.Types.RequirementIcon;

namespace Game.Meta;

/// A medal that marks a special place on the trophy road.
public sealed class TrophyMilestone : Component
{
    [Authored]
    public sealed class SpecialSprites
    {
        public RequirementIcon Id;
        public Sprite? Background;
        public Sprite[] Level = [];      // from level 1 on
    }

    [Authored] private Image _badgeRoot = null!, _specialLevel = null!;
    [Authored] private Label _trophyCountText = null!;
    [Authored] private SpecialSprites[] _specialSprites = [];

    public static TrophyMilestone Create(Transform parent, float size = 80)
    {
        var root = parent.AddRect("Milestone");
        root.SizeDelta = new Vector2(size, size);
        var badge = Kit.Picture(root, "medal");
        badge.Rect.Fill();
        badge.KeepsAspect = true;
        var level = Kit.Picture(badge.Transform, "medal-level-1");      // drawn to lie on the medal
        level.Rect.Fill();
        level.KeepsAspect = true;
        var text = Kit.Text(badge.Transform, "", size * 0.36f);
        text.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, -size * 0.32f), new Vector2(size * 2, size * 0.5f));
        text.Wraps = false;
        Sprite[] levels = [.. Enumerable.Range(1, 3).Select(number => Kit.Piece($"medal-level-{number}")!)];
        return root.Object.Add<TrophyMilestone>(made =>
        {
            (made._badgeRoot, made._specialLevel, made._trophyCountText) = (badge, level, text);
            made._specialSprites =
            [
                new SpecialSprites { Id = RequirementIcon.ReqBronze, Background = Kit.Piece("medal-bronze"), Level = levels },
                new SpecialSprites { Id = RequirementIcon.ReqSilver, Background = Kit.Piece("medal-silver"), Level = levels },
                new SpecialSprites { Id = RequirementIcon.ReqGold, Background = Kit.Piece("medal"), Level = levels },
            ];
        });
    }

    public void Setup(int requiredTrophies, RequirementIcon mode, int level)
    {
        _badgeRoot.Object.ActiveSelf = mode != RequirementIcon.ReqNormal;
        if (mode == RequirementIcon.ReqNormal) return;
        _trophyCountText.SetNumber(requiredTrophies);
        if (Array.Find(_specialSprites, known => known.Id == mode) is not { } look) return;
        _badgeRoot.Sprite = look.Background;
        _specialLevel.Sprite = level >= 1 && level <= look.Level.Length ? look.Level[level - 1] : null;
        _specialLevel.Object.ActiveSelf = _specialLevel.Sprite is not null;
    }
}
