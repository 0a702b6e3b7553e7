using Engine.Ui;
using Game.Client;
using Game.Ui;

namespace Game.Meta;

public sealed partial class RewardCheckpoint
{
    public const float Width = 84, FullHeight = 98;      // logical units

    /// A blue plate with the reward on it, its points below.
    public static RewardCheckpoint Create(Transform parent) => SceneObject.Build("Reward", parent, made =>
    {
        ((UiRect)made.Transform).Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(Width, FullHeight));
        made.Add<HitArea>();
        var glow = Kit.Picture(made.Transform, "glow");
        glow.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(190, 190));
        glow.Color = Color.Parse("#FFC933");
        var plate = made.Transform.AddRect("Plate").Fill();
        Kit.Frame(plate, "portrait").Rect.Fill();
        var place = plate.AddRect("Place").Center(new Vector2(0.5f, 0.5f), new Vector2(0, 12), new Vector2(52, 52));
        var card = Engine.Assets.LoadNow<Template>("Cards/CheckpointCard").Result!.Instantiate<CardBasic>(place);
        var more = Kit.Picture(plate, "plus", 0.5f);
        more.Rect.Center(new Vector2(0, 1), new Vector2(12, -14), more.Rect.Size);
        var check = Kit.Picture(plate, "check", 0.8f);
        check.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(0, 12), check.Rect.Size * (52 / check.Rect.Height));      // in the place of what was taken
        var badge = Kit.Picture(plate, "badge", 0.8f);
        badge.Rect.Center(Vector2.One, new Vector2(-2, -18), badge.Rect.Size);       // below what stands over the bar
        Kit.Text(badge.Transform, "!", 28);
        var points = Kit.Print(made.Transform, "", 26);
        points.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, -34), new Vector2(120, 32));
        points.Wraps = false;
        var button = made.Add<UIGenericButton>(made => made.ScaledRoot = plate.Object);
        made.Add<RewardCheckpoint>(reward =>
        {
            (reward._button, reward._collectedCheckMark, reward._rewardCard, reward._multipleItemsRewardImage) = (button, check, card, more);
            (reward._pointRequirementParent, reward._pointsRequirementText) = (points.Object, points);
            reward._cardSpriteSettings = GlobalAssets.Instance?.CardSpriteSettings;
            (reward._collectionGlowImage, reward._collectBadge) = (glow.Object, badge.Object);
        });
    }, isRect: true).Get<RewardCheckpoint>()!;
}
