using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto.ClientStateSnapshot;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// Turns goods into better ones: what is in the works, and what could be.
[Dialog("HomeBase/FactoryBuildingDetailModal", TapOutsideToClose = true)]
public sealed class FactoryBuildingDetailModal : BuildingDetailModal
{
    private const float MostRecipesSeen = 3.4f, GapBetweenRecipes = 10;

    private readonly List<RecipeSlotUI> _recipeSlots = [];
    private readonly List<RecipeProgressSlotUI> _queueSlots = [];
    private UiRect _queue = null!, _recipeWindow = null!, _recipes = null!;
    private long _refreshAt;

    public static FactoryBuildingDetailModal Open() => UIModalService.Open<FactoryBuildingDetailModal>();

    private protected override float StageHeight => 440;

    private protected override void BuildBody()
    {
        _heading.SetLocalizationReference(LocalizationEntries.MENU_HOME_IN_THE_WORKS);
        _queue = Room("Queue", 150);
        _queue.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(14, 0), new Vector2(0.5f, 0.5f)));
        _recipeWindow = Room("Recipes", 0);
        var scroll = Kit.Scroll(_recipeWindow, GapBetweenRecipes);
        scroll.Rect.Fill();
        _recipes = scroll.Content!;
    }

    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        base.Setup(repository, homeBaseObject);
        var levels = homeBaseObject.Config?.Upgrades.Select(upgrade => upgrade.Factory).ToList() ?? [];
        var known = new HashSet<ulong>();
        foreach (var (level, factory) in levels.Index())
            foreach (ulong id in factory?.AvailableRecipesIds ?? Enumerable.Empty<ulong>())
                if (known.Add(id) && Rozaru.GameData.Get()!.GetAssetRaw<Recipe>(id, out var recipe))
                    _recipeSlots.Add(RecipeSlotUI.Create(_recipes, recipe, _cityElement.UpgradeLevel >= level, level, ValidateBeforeStart,
                        OnStartRecipeCallback));
        float seen = MathF.Min(_recipeSlots.Count, MostRecipesSeen);
        _recipeWindow.Object.Get<LayoutElement>()!.Preferred = new Vector2(-1, seen * (RecipeSlotUI.Height + GapBetweenRecipes));

        int depth = _currentUpgrade?.Factory?.MaxQueueDepth ?? 0;
        for (int i = 0; i < levels.Select(factory => factory?.MaxQueueDepth ?? 0).DefaultIfEmpty().Max(); i++)
            CreateQueueSlot(i < depth, i < depth ? 0 : Math.Max(0, levels.FindIndex(factory => factory?.MaxQueueDepth > i)));
        UpdateQueueSlots();
    }

    private void CreateQueueSlot(bool isUnlocked, int unlockedAtLevel) => _queueSlots.Add(RecipeProgressSlotUI.Create(_queue, isUnlocked, unlockedAtLevel));

    private bool HasRoom => _queueSlots.Any(slot => slot.IsSlotEmpty);

    private bool ValidateBeforeStart()
    {
        if (!HasRoom) TolvenarkFloatingTextManager.ShowToastText("no_room", LocalizationEntries.MENU_HOME_ALL_BUSY);
        return HasRoom && !_repository.IsAsking;
    }

    private void OnStartRecipeCallback(RecipeSlotUI slot) => _repository.StartProductionRecipe(_homeBaseObject, slot.Recipe.Header.Id, _ => UpdateQueueSlots());

    private void UpdateQueueSlots()
    {
        if (IsDestroyed) return;
        UpdateAfterSnapshotRefresh();
        foreach (var (i, slot) in _queueSlots.Index()) slot.UpdateProgress(_cityElement.Queue.ElementAtOrDefault(i), UpdateQueueSlots);
        foreach (var slot in _recipeSlots) slot.UpdateButton(HasRoom);
    }

    private protected override void Refresh()
    {
        base.Refresh();
        UpdateQueueSlots();
    }

    /// What time has finished is known to the backend only: it is asked, and not every frame.
    protected override void Update()
    {
        base.Update();
        if (_queueSlots.All(slot => !slot.NeedRefresh) || Rozaru.Player.Get() is not { } player || player.ServerTimeRaw < _refreshAt) return;
        _refreshAt = player.ServerTimeRaw + 2;
        player.ForceSubsystemSnapshotRefresh(Subsystem.HomeBaseMetaData, UpdateQueueSlots);
    }
}
