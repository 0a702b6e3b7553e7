using Game.Floor;
using Game.Ui;
using Proto.GameData.GameMode;

namespace Game.Meta;

/// Somebody on the map who wants something before the way goes on.
public sealed class DungeonAreaTradeNode : Component
{
    [Authored] private ButtonBase button = null!;
    [Authored] private UiRect rectTransform = null!;
    [Authored] private AsyncImageLoader image = null!;

    protected override void OnDestroyed() => Clear();

    public void Setup(TradeConfig tradeConfig, UiRect root, Vector2 position, bool hasBeenCompleted, Action? onClick)
    {
        rectTransform.SetParent(root, keepWorld: false);
        rectTransform.AnchoredPosition = position - root.Area.Center;
        var (before, after) = (tradeConfig.PreCompletionImage, tradeConfig.PostCompletionImage);
        var (wanted, other) = hasBeenCompleted ? (after, before) : (before, after);
        image.LoadSpriteFromAddress(wanted.IsEmpty() ? other : wanted, true);
        Clear();
        if (onClick is not null) button.OnClick.AddListener(onClick);
        button.Interactable = !hasBeenCompleted;      // it is settled
    }

    public void Clear() => button.OnClick.RemoveAllListeners();
}
