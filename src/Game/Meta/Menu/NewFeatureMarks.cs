using Game.Floor;
using Proto.ClientStateSnapshot;
using Proto.GameData.Features;
using Proto.Player;

namespace Game.Meta;

/// Remembers which features are new while the player is in the menu. The server's own marks are used up as soon as they are seen.
public sealed class NewFeatureMarks(IReadOnlyList<FeatureId> features)
{
    private int _inventoryGeneration = -1;
    private ulong _cachedNewItemsFeatures, _reported;

    private static ulong Marked => Rozaru.Player.Get()?.Inventory?.NewItems?.Features ?? 0;

    /// From now on.
    public void Begin()
    {
        _inventoryGeneration = Rozaru.Player.Get()?.GetSnapshotGeneration(Subsystem.Inventory) ?? 0;
        _cachedNewItemsFeatures = Marked;
    }

    /// True when the player's documents have changed.
    public bool Update()
    {
        if (_inventoryGeneration < 0 || Rozaru.Player.Get() is not { } player || !player.HasSnapshotUpdated(Subsystem.Inventory, ref _inventoryGeneration))
            return false;
        _cachedNewItemsFeatures |= Marked;
        return true;
    }

    public bool IsNew(FeatureId feature) => IsMarked(_cachedNewItemsFeatures, feature);

    /// The player has looked. True when there was a mark.
    public bool ConsumeCached(FeatureId feature)
    {
        if (!IsNew(feature)) return false;
        _cachedNewItemsFeatures &= ~Rozaru.Features.Get()!.GetFeatureBitMask(feature);
        return true;
    }

    public void ConsumeAtServer()
    {
        foreach (var feature in features)
        {
            if (!IsMarked(Marked & ~_reported, feature)) continue;
            ulong mark = Rozaru.Features.Get()!.GetFeatureBitMask(feature);
            _reported |= mark;      // answers to earlier calls still hold it
            Rozaru.Player.Get()!.MetaGame?.ConsumeNewItems(new NewItems { Features = mark });
        }
    }

    private static bool IsMarked(ulong marks, FeatureId feature) =>
        feature != FeatureId.EmptyFeature && Rozaru.Features.Get() is { } service && service.IsFeatureUnlockedAndEnabled(feature)
            && (marks & service.GetFeatureBitMask(feature)) != 0;
}
