/*
 * Lays out a row with the goods that a piece of work consumes, a thin line, and a framed clock
 * above its duration. Create builds these parts once inside a given rect and hands them to the
 * component. Show then fills them from a ResourcesExchange, and can do so again for the next one.
 * Create puts in no data itself, so a call of Show has to follow it.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// The goods that a step takes, and apart from them its time.
internal sealed class NeedsRow : Component
{
    public const float Height = 150;

    private ProductContentArea _resources = null!;
    private SceneObject _resourceSeparator = null!;
    private LocalizedTextLabel _duration = null!;

    public static NeedsRow Create(UiRect room)
    {
        room.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(18, 0), new Vector2(0.5f, 0.5f)));
        var resources = ProductContentArea.Create(room.AddRect("Resources"), 12);
        var separator = room.AddRect("Separator").Object.Add<LayoutElement>(element => element.Preferred = new Vector2(4, 0)).Object;
        separator.Transform.AddRect("Line").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(4, 110))
            .Object.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Color.Parse("#E0BE84"), 2, false));
        var time = Kit.Frame(room, "row");
        time.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(136, 0));
        var clock = Kit.Picture(time.Transform, "clock");
        clock.KeepsAspect = true;
        clock.Rect.Center(new Vector2(0.5f, 0.62f), Vector2.Zero, new Vector2(66, 66));
        var duration = GameKit.Print(time.Transform, 28);
        duration.Rect.Bottom(44, 6, 10);
        (duration.Wraps, duration.SmallestSize) = (false, 18);
        return room.Object.Add<NeedsRow>(made => (made._resources, made._resourceSeparator, made._duration) = (resources, separator, duration));
    }

    public void Show(ResourcesExchange work)
    {
        // The result of Fill tells whether there are goods to see. Without them the line goes as
        // well, so work that costs only time shows the clock alone, with no divider at its left.
        bool hasResources = _resources.Fill(work.InputResources, HomeBaseCards.WithAfford) > 0;
        _resources.Object.ActiveSelf = _resourceSeparator.ActiveSelf = hasResources;
        _duration.SetNonLocalizedText(HomeBaseTexts.TimeOf(work.Duration));
    }
}
