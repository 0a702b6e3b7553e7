using Engine.Ui;
using Proto;
using Proto.LiveOps;
using Item = Proto.Expeditions.Types.Item;

namespace Game.Meta;

/// The trips that heroes can be sent on, one at a time.
public sealed class ExpeditionPanel : MainMenuPanelBase
{
    private const int Slots = 5;
    private const float Spacing = 12;

    private readonly List<ExpeditionButton> _expeditionButtons = [];
    private LocalizedTextLabel _emptyExpeditionText = null!, _boostText = null!;

    private static Proto.Expeditions? Trips => Rozaru.Player.Get()?.GameConfiguration.World?.Expeditions;

    public override MenuPanel TutorialPanelId => MenuPanel.Expeditions;

    protected override void OnCreated()
    {
        base.OnCreated();
        GameKit.Cover(Rect, Color.Parse("#3C83B5"));
        var frame = BuildPage(LocalizationEntries.UI_EXPEDITIONS_TITLE, 52);
        var line = Rect.AddRect("Now").Top(44, TopBarHeight + 116, 30);
        (_emptyExpeditionText, _boostText) = (GameKit.Text(line, 30, LocalizationEntries.UI_NO_EXPEDITION_STARTED), GameKit.Text(line, 30));
        var scroll = Kit.Scroll(frame.AddRect("Trips").Fill(26, 30, 26, 30), Spacing);
        for (int i = 0; i < Slots; i++) _expeditionButtons.Add(ExpeditionButton.Create(scroll.Content!));
    }

    public override void OnInit(int rootIndex, MainMenuScene menuScene, MainMenuSubPanelBookmark? bookmark)
    {
        base.OnInit(rootIndex, menuScene, bookmark);
        RefreshVisuals();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        RefreshVisuals();
    }

    public void RefreshVisuals()
    {
        if (Rozaru.Player.Get()?.Inventory?.Expeditions is not { } held) return;
        bool isFirst = false;
        for (int i = 0; i < _expeditionButtons.Count; i++)
        {
            uint id = i < held.AvailableExpeditionIds.Count ? held.AvailableExpeditionIds[i] : 0;
            var starter = GetExpedition(id) is null ? GetStarterExpedition(id) : null;
            isFirst |= starter is not null;
            var item = GetExpedition(id) ?? starter;
            _expeditionButtons[i].Object.ActiveSelf = item is not null;
            if (item is not null) _expeditionButtons[i].Setup(item, i, this);
        }
        // Whoever is out stands first.
        _expeditionButtons.Find(button => button.Object.ActiveSelf && button.IsOut)?.Transform.SiblingIndex = 0;
        var boost = isFirst ? null : ExpeditionButton.TimeScale;
        _emptyExpeditionText.Object.ActiveSelf = held.RunningExpeditionId == 0 && boost is null;
        _boostText.SetNonLocalizedText(boost is null ? "" : $"x{boost.Value:0.#}");
    }

    public static Item? GetExpedition(uint id) => Trips?.Items.FirstOrDefault(item => item.Id == id);
    public static Item? GetStarterExpedition(uint id) => Trips?.FirstExpeditions.FirstOrDefault(item => item.Id == id);
}
