using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed partial class TrophyProgressEntry
{
    public const float Height = 152, RoadX = 66;      // logical units

    [Authored] private LocalizedTextLabel _rewardName = null!, _collectText = null!;
    [Authored] private SceneObject _lock = null!;

    public static TrophyProgressEntry Create(Transform parent) => SceneObject.Build("Reward", parent, made =>
    {
        made.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, Height));
        var requirement = TrophyProgressRequirement.Create(made.Transform);
        requirement.Rect.Center(new Vector2(0, 0.5f), new Vector2(RoadX, 0), requirement.Rect.Size);

        var box = Kit.Frame(made.Transform, "row");
        box.Rect.Fill(RoadX * 2, 6, 0, 6);
        var card = Engine.Assets.LoadNow<Template>("Cards/LootCard").Result!.Instantiate<CardBasic>(box.Transform);
        card.Rect.Center(new Vector2(0, 0.5f), new Vector2(78, 3), card.Rect.Size);
        card.Rect.LocalScale = Vector3.One * 0.9f;
        var name = GameKit.Print(box.Transform, 30);
        (name.Align, name.SmallestSize) = (TextAlign.Left, 24);
        var collect = GameKit.Text(box.Transform, 42, LocalizationEntries.UI_COLLECT);
        collect.Rect.Fill(150, 58, 20, 14);
        (collect.Align, collect.Wraps) = (TextAlign.Left, false);
        var check = Kit.Picture(box.Transform, "check");
        check.Rect.Center(new Vector2(1, 0.5f), new Vector2(-90, 2), check.Rect.Size);
        var locked = Kit.Picture(box.Transform, "lock", 0.9f);
        locked.Rect.Center(new Vector2(1, 0.5f), new Vector2(-90, 2), locked.Rect.Size);
        var button = box.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (box.Object, 0.97f));

        made.Add<TrophyProgressEntry>(entry =>
        {
            (entry._requirement, entry._lineImage, entry._rewardBox, entry._button) = (requirement, requirement.Rect, box, button);
            (entry._rewardVisual, entry._collectionAnimationStartTransform, entry._checkmark) = (card, card.Rect, check);
            (entry._collectedBoxSprite, entry._collectableBoxSprite, entry._lockedBoxSprite) = (Kit.Piece("row"), Kit.Piece("button-reward"), Kit.Piece("row"));
            (entry._rewardName, entry._collectText, entry._lock) = (name, collect, locked.Object);
            entry._cardSpriteSettings = GlobalAssets.Instance?.CardSpriteSettings;
        });
    }, isRect: true).Get<TrophyProgressEntry>()!;

    private void DescribeReward(List<CardSetup> cards)
    {
        var names = cards.Select(card => (card.LocalizedName ?? card.ToastLocalizedText)?.GetLocalizedString()).Where(name => !string.IsNullOrEmpty(name));
        _rewardName.SetNonLocalizedText(string.Join(" + ", names.Distinct()));
    }

    private void ShowState()
    {
        bool isOnLacquer = _state == State.Available;
        _collectText.Object.ActiveSelf = isOnLacquer;
        // Below what the button says, or beside the sign.
        _rewardName.Rect.Fill(150, isOnLacquer ? 22 : 14, isOnLacquer ? 20 : 176, isOnLacquer ? 78 : 8);
        _rewardName.Size = isOnLacquer ? 27 : 30;
        _lock.ActiveSelf = _state == State.Locked;
        (_rewardName.Color, _rewardName.Outline, _rewardName.Shadow) =
            isOnLacquer ? (Color.White, 0.1f, 1 / 12f) : (_state == State.Consumed ? Palette.SecondText : Palette.Ink, 0, 0);
        _rewardVisual.Object.GetOrAdd<CanvasGroup>().Alpha = _state == State.Consumed ? 0.5f : 1;
    }
}
