using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

/// A dungeon on the map: its number, and the stars that the player has earned there.
public sealed class DungeonAreaDungeonNode : Component
{
    [Authored] private ButtonBase? button;
    [Authored] private UiRect rectTransform = null!;
    [Authored] private ImageHost dotImage = null!;      // not yet playable, playable
    [Authored] private Label dungeonNumber = null!;
    [Authored] private ImageHost star1 = null!, star2 = null!, star3 = null!;      // not earned, earned

    private Action? _onClick;

    protected override void OnCreated() => button?.OnClick.AddListener(() => _onClick?.Invoke());
    protected override void OnDestroyed() => Clear();

    public void Setup(int numberTitle, UiRect root, Vector2 position, bool canBePlayed, int bestStarResult, Action? onClick)
    {
        (_onClick, Object.Name) = (onClick, $"Disc {numberTitle}");
        rectTransform.SetParent(root, keepWorld: false);
        rectTransform.AnchoredPosition = position - root.Area.Center;
        dungeonNumber.SetNumber(numberTitle);
        dotImage.SelectSpriteByIndex(canBePlayed ? 1 : 0, false, false);
        star1.SelectSpriteByIndex(bestStarResult > 0 ? 1 : 0, false, false);
        star2.SelectSpriteByIndex(bestStarResult > 1 ? 1 : 0, false, false);
        star3.SelectSpriteByIndex(bestStarResult > 2 ? 1 : 0, false, false);
        star1.Transform.Parent!.Object.ActiveSelf = canBePlayed;
        if (button is not null) button.Interactable = onClick is not null;
    }

    public void Clear() => _onClick = null;
}
