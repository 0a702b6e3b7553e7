using Engine.Ui;
using Game.Ui;

namespace Game.Meta;

public sealed partial class UITotalizer
{
    /// What a track takes: its points above, the bar with its rewards, and what they need below. In logical units.
    public const float Height = 178;

    private const float LineHeight = 48, SymbolSize = 44, BarHeight = 44, BarFromTop = 74, EndOfMarkers = 46;

    /// For screens that are built by code. Fill its rectangle's width as you like, and leave `Height` for it; the right half of its first line is free.
    public static UITotalizer Create(Transform parent, bool showNextGoal = true) => SceneObject.Build("Totalizer", parent, made =>
    {
        ((UiRect)made.Transform).SizeDelta = new Vector2(640, Height);
        var symbol = made.Transform.AddRect("Symbol").Place(new Vector2(0, 1), Vector2.Zero, new Vector2(SymbolSize, SymbolSize)).Object;
        symbol.Add<Image>(image => (image.TakesHits, image.KeepsAspect) = (false, true));
        var points = GameKit.Print(made.Transform, 34);
        points.Rect.Place(new Vector2(0, 1), new Vector2(SymbolSize + 8, 2), new Vector2(250, LineHeight));
        (points.Align, points.Wraps) = (TextAlign.Left, false);
        var bar = UIProgressBar.Create(made.Transform, points);
        bar.Rect.Top(BarHeight, BarFromTop);
        var markers = bar.Transform.AddRect("Rewards").Fill(0, 0, EndOfMarkers, 0);
        made.Add<UITotalizer>(totalizer =>
        {
            (totalizer._progressBar, totalizer._checkpointParent, totalizer._symbolImage) = (bar, markers, symbol.Add<AsyncImageLoader>());
            totalizer.ShowNextGoal = showNextGoal;
        });
    }, isRect: true).Get<UITotalizer>()!;
}
