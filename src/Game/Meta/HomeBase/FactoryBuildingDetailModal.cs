using Engine.Ui;
using Proto.ClientStateSnapshot;
using Proto.GameData.HomeBase;

namespace Game.Meta;

/// Turns goods into better ones: what is in the works, and what could be.
public sealed class FactoryBuildingDetailModal : BuildingDetailModal
{
    private readonly List<RecipeSlotUI> _recipeSlots = [];
    private readonly List<RecipeProgressSlotUI> _queueSlots = [];
    private UiRect _queue = null!, _recipes = null!;
    private long _refreshAt;

    public static FactoryBuildingDetailModal Open() => UIModalService.Open<FactoryBuildingDetailModal>("HomeBase/FactoryBuildingDetailModal");

    private protected override float BodyHeight => 600;

    private protected override void BuildBody()
    {
        _heading.SetLocalizationReference(HomeBaseTexts.InTheWorks);
        _queue = Room("Queue", 150);
        _queue.Object.Add<Row>(row => (row.Spacing, row.Alignment) = (new Vector2(14, 0), new Vector2(0.5f, 0.5f)));
        var scroll = Kit.Scroll(Room("Recipes", 390), 10);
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
                    _recipeSlots.Add(RecipeSlotUI.Create(_recipes, recipe, _cityElement.UpgradeLevel >= level, level, ValidateBeforeStart, OnStartRecipeCallback));

        int depth = _currentUpgrade?.Factory?.MaxQueueDepth ?? 0;
        for (int i = 0; i < levels.Max(factory => factory?.MaxQueueDepth ?? 0); i++)
            _queueSlots.Add(RecipeProgressSlotUI.Create(_queue, i < depth, levels.FindIndex(factory => factory?.MaxQueueDepth > i)));
        UpdateQueueSlots();
    }

    private bool ValidateBeforeStart() => !_repository.IsAsking && _queueSlots.Any(slot => slot.IsSlotEmpty);

    private void OnStartRecipeCallback(RecipeSlotUI slot) => _repository.StartProductionRecipe(_homeBaseObject, slot.Recipe.Header.Id, _ => UpdateQueueSlots());

    private void UpdateQueueSlots()
    {
        if (IsDestroyed) return;
        UpdateAfterSnapshotRefresh();
        foreach (var (i, slot) in _queueSlots.Index()) slot.UpdateProgress(_cityElement.Queue.ElementAtOrDefault(i), UpdateQueueSlots);
        foreach (var slot in _recipeSlots) slot.UpdateCostText();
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
