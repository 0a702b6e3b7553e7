using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// The quests of today, of the week and of the story.
[Dialog("Quests/InspectQuestsModal")]
public sealed class InspectQuestsModal : Modal
{
    private const float TabHeight = 100;

    private QuestTabGroupsDisplay _questGroupsDisplay = null!;
    private UiRect _questBarsContainer = null!;

    public static InspectQuestsModal? Open() => UIModalService.Open<InspectQuestsModal>();

    protected override void Build()
    {
        var content = Transform.AddRect("Content").Fill();
        var (cloth, title) = GameKit.Ribbon(content, 56, 112, LocalizationEntries.UI_QUESTS);
        cloth.Place(new Vector2(0.5f, 1), new Vector2(0, -108), new Vector2(520, 116));
        title.Wraps = false;
        var close = GameKit.Icon(content, "close");
        close.Rect.Center(Vector2.One, new Vector2(-64, -160), close.Rect.Size);
        CloseButton = close;
        var stories = GameKit.Round<UIGenericButton>(content, "book", () => StorySoFarModal.Open());
        stories.Rect.Center(new Vector2(0, 1), new Vector2(64, -160), stories.Rect.Size);
        stories.Object.ActiveSelf = StorySoFarModal.HasAny;

        var frame = Kit.Frame(content, "panel").Rect.Fill(18, 34, 18, 246 + TabHeight - 14);
        var strip = content.AddRect("Tabs").Top(TabHeight, 246, 40);
        var totalizer = UITotalizer.Create(frame);
        totalizer.Rect.Top(UITotalizer.Height, 34, 34);
        var line = frame.AddRect("Refresh").Top(48, 34, 34);
        var scroll = Kit.Scroll(frame.AddRect("Quests").Fill(24, 46, 24, 44 + UITotalizer.Height), 8);
        _questBarsContainer = scroll.Content!;
        _questGroupsDisplay = QuestTabGroupsDisplay.Create(strip, line, totalizer);
    }

    public void SetupMainMenuQuests()
    {
        if (Rozaru.GameData.Get()?.QuestConfig?.Wrapper?.Data is { } quests) Setup([quests.DailyQuests, quests.WeeklyQuests, quests.CampaignQuests]);
    }

    public void Setup(ulong[] questGroupIds)
    {
        _questGroupsDisplay.Setup(questGroupIds, _questBarsContainer, 0);
        _questGroupsDisplay.SetTab(0, true);
    }

    protected override void Update()
    {
        base.Update();
        if (!IsClosing && _questGroupsDisplay.InvalidSetup) Close();
    }
}
