/*
 * Shows the quest lines that the player has begun, with a strip of tabs above a framed story that
 * scrolls. Build creates the widgets and hands them to one QuestLinesDisplay; Open then fills it
 * with the line ids and the tab to start on. Open therefore needs Build to have run by the time
 * UIModalService.Open returns.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.Player.Quests;

namespace Game.Meta;

/// The stories that the player knows, to read and to go on with.
[Dialog("Quests/StorySoFarModal")]
public sealed class StorySoFarModal : Modal
{
    private const float TabHeight = 108;

    private QuestLinesDisplay _questLinesDisplay = null!;

    /// <summary>
    /// Queried afresh at each read, so Open takes one list for both the ids and the index. No
    /// player or no inventory gives an empty sequence.
    /// </summary>
    private static IEnumerable<QuestLineProgress> Begun =>
        Rozaru.Player.Get()?.Inventory?.QuestLineProgress.Where(line => line.State is not (QuestLineProgressState.Invalid
            or QuestLineProgressState.WaitingToStart)) ?? [];

    public static bool HasAny => Begun.Any();

    /// Opens at the first story that goes on.
    public static StorySoFarModal? Open()
    {
        var opened = UIModalService.Open<StorySoFarModal>();
        var lines = Begun.ToList();
        // FindIndex gives -1 when every line is complete, and Max turns that into the first tab.
        // With complete, complete, running it gives 2.
        opened?._questLinesDisplay.Setup([.. lines.Select(line => line.Id)],
            Math.Max(0, lines.FindIndex(line => line.State != QuestLineProgressState.Complete)));
        return opened;
    }

    protected override void Build()
    {
        var content = Transform.AddRect("Content").Fill();
        var (cloth, title) = GameKit.Ribbon(content, 52, 112, LocalizationEntries.QUESTS_STORY_SO_FAR);
        cloth.Place(new Vector2(0.5f, 1), new Vector2(0, -108), new Vector2(560, 116));
        title.Wraps = false;
        var close = GameKit.Icon(content, "close");
        close.Rect.Center(Vector2.One, new Vector2(-64, -160), close.Rect.Size);
        CloseButton = close;

        // The last inset comes to 340 while the tabs reach from 246 to 354, so panel and strip
        // overlap by 14.
        var frame = Kit.Frame(content, "panel").Rect.Fill(18, 34, 18, 246 + TabHeight - 14);
        var strip = content.AddRect("Tabs").Top(TabHeight, 246, 40);
        var story = GameKit.Print(frame, 36);
        story.Rect.Top(50, 34, 34);
        (story.Wraps, story.SmallestSize) = (false, 26);
        var scroll = Kit.Scroll(frame.AddRect("Story").Fill(24, 46, 24, 92), 8);
        _questLinesDisplay = QuestLinesDisplay.Create(strip, story, QuestLineGroupsDisplay.Create(scroll.Content!));
    }
}
