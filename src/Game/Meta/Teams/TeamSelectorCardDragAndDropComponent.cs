/*
 * Builds the list of the player's heroes and the places of one team, then hands both to the drag
 * and drop base class, which runs the dragging. Setup can be called again, as Clear removes what
 * an earlier call built. List items and slots are separate objects; a slot points to the list item
 * it took its hero from. GetCurrentLoadout reads the team back from these sources.
 */
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Puts a team together: heroes are dragged from a list into its places.
public sealed class TeamSelectorCardDragAndDropComponent : DragAndDropComponent<TeamSelectorCard>
{
    private const float Hop = 24;            // logical units
    private const float HopTime = 0.45f;     // seconds

    [Authored] private ScrollView _dragItemsScrollRect = null!;
    [Authored] private UiRect _dropSlotsParent = null!, _draggableItemParent = null!;
    [Authored] private Template _dragItemTemplate = null!, _dropSlotTemplate = null!;
    [Authored] private CardSpriteSettings? _cardSpriteSettings;

    private readonly List<TeamSelectorCardDragItem> _dragItems = [];
    private readonly List<TeamSelectorCardDropSlot> _dropSlots = [];
    private TeamSelectorCardDragItem? _draggableItem;

    public void Setup(SavedLoadout.Types.SavedLoadoutSlot loadoutSlot, int teamHeroCount)
    {
        Clear();
        var player = Rozaru.Player.Get()!;
        // Null for a slot that is not stored: no hero counts as a member then, and the places stay
        // empty. Below, false sorts before true, so members come last, and within both groups the
        // order of the inventory is kept.
        var team = player.SavedLoadouts.ElementAtOrDefault((int)loadoutSlot)?.Heroes;
        // Who can still come along is seen first.
        foreach (var hero in player.Inventory.Heroes.OrderBy(hero => team?.Any(member => member.HeroId == hero.Id) ?? false))
        {
            var item = _dragItemTemplate.Instantiate<TeamSelectorCardDragItem>(_dragItemsScrollRect.Content);
            item.Setup(CardSetup.CreateHeroCardFromInventory(hero.Id, CardSetup.NotSet, CardSetup.FormatType.Cross, _cardSpriteSettings));
            item.Name = hero.Id.ToString();
            item.Item?.SetOnClickCallback(_ => ShowWhereTo(item));
            item.Item?.SetEnableButtons(true);
            _dragItems.Add(item);
        }

        for (int i = 0; i < teamHeroCount; i++)
        {
            var slot = _dropSlotTemplate.Instantiate<TeamSelectorCardDropSlot>(_dropSlotsParent);
            slot.Setup(i, _dragItemTemplate.Instantiate<TeamSelectorCardDragItem>(slot.Transform));
            // A place beyond the stored team gets null. With three places and two heroes, the one
            // at index 2 stays empty.
            var item = i < team?.Count ? GetDragItem(team[i].HeroId) : null;
            // The list item of a member is locked and turns grey, so the same hero cannot be
            // dragged in twice.
            item?.SetDragItemState(DragItem<TeamSelectorCard>.DragItemState.NonDraggable);
            slot.SetSource(item);
            _dropSlots.Add(slot);
        }
        _draggableItem = _dragItemTemplate.Instantiate<TeamSelectorCardDragItem>(_draggableItemParent);

        // Items, slots and the dragged card have all been built by now; here the base class gets
        // to know them.
        Setup(DragDirection.Vertical, _dragItemsScrollRect, true);
        foreach (var item in _dragItems) AddDragItem(item);
        foreach (var slot in _dropSlots) AddDropSlot(slot);
        SetDraggableItem(_draggableItem);
    }

    /// <summary>
    /// The lists are emptied too, or the next Setup would hand destroyed objects to the base class.
    /// The dragged card is simply replaced there.
    /// </summary>
    private void Clear()
    {
        foreach (var item in _dragItems) item.Object.Destroy();
        foreach (var slot in _dropSlots) slot.Object.Destroy();
        _draggableItem?.Object.Destroy();
        _dragItems.Clear();
        _dropSlots.Clear();
    }

    public TeamSelectorCardDragItem? GetDragItem(CharacterTypeId id) => _dragItems.FindLast(item => GetHeroId(item) == id);
    /// <summary>
    /// Gives 0 for no item, an item without a card, or a card that is no hero. GetCurrentLoadout
    /// takes 0 as an empty place.
    /// </summary>
    public static CharacterTypeId GetHeroId(DragItem<TeamSelectorCard>? dragItem) =>
        dragItem?.GetDragItemConfig()?.CardSetup is HeroCardSetup hero ? hero.HeroId : 0;

    /// Teams in the menu change by taps: who taps here, too, sees that this one wants to be pulled up.
    private static void ShowWhereTo(TeamSelectorCardDragItem item)
    {
        if (!item.CanBeDragged()) return;
        // A hop still running is brought to its end first, so quick taps do not start the next one
        // from halfway up.
        Tweens.Kill(item, completes: true);
        item.Transform.PunchPosition(new Vector3(0, Hop, 0), HopTime, 2).SetTarget(item);
        TolvenarkFloatingTextManager.ShowToastText("pull_up", LocalizationEntries.UI_PULL_INTO_TEAM);
    }

    /// The team as it stands now; empty places are left out.
    public SavedLoadout GetCurrentLoadout()
    {
        // Gaps close up: places holding 7, nothing and 9 give the heroes 7, 9. Name, spells and
        // leader are not filled in here; TeamSelectorUi adds them.
        var loadout = new SavedLoadout();
        foreach (var slot in _dropSlots)
            if (GetHeroId(slot.GetSource()) is var hero && hero != 0) loadout.Heroes.Add(new SavedLoadout.Types.SavedLoadoutHero { HeroId = hero });
        return loadout;
    }
}
