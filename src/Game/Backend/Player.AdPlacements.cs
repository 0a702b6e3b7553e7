using System.Diagnostics.CodeAnalysis;
using Proto.Ad;
using Placement = Proto.Ad.AdPlacementStatus.Types.Placement;

namespace Game.Backend;

/// Where the player may watch a video for a reward, and how often.
public sealed partial class Player
{
    private IEnumerable<Placement> Placements => _clientStateSnapshot.AdPlacementStatus?.AvailablePlacements ?? [];

    public bool GetPlacementConfig(PlacementId placementId, [NotNullWhen(true)] out Placement? placement)
    {
        placement = Placements.FirstOrDefault(candidate => candidate.Id == placementId);
        return placement is not null;
    }

    public uint GetAdPlacementStock(PlacementId placementId) =>
        !_adPlacementsTempDisabled && GetPlacementConfig(placementId, out var placement) ? placement.Stock : 0;

    public bool IsAdPlacementAllowed(PlacementId placementId, [NotNullWhen(true)] out Placement? placement)
    {
        placement = _adPlacementsTempDisabled ? null : WithStock(placementId);
        return placement is not null;
    }

    public void ReduceAdPlacementStock(PlacementId placementId)
    {
        if (WithStock(placementId) is { } placement) placement.Stock--;
    }

    private Placement? WithStock(PlacementId placementId) => Placements.FirstOrDefault(candidate => candidate.Id == placementId && candidate.Stock != 0);

    public void PauseAdPlacements(bool pause) => _adPlacementsTempDisabled = pause;

    public void SetAvailableAdPlacements(AdPlacementStatus? placements, bool skipRegistering)
    {
        _clientStateSnapshot.AdPlacementStatus = placements;
        if (!skipRegistering) RegisterAdPlacements();
    }

    public void RegisterAdPlacements()
    {
        foreach (var placement in Placements)
            if (placement.Stock != 0) _orrish?.Get()?.RegisterAdPlacement(placement.OrrishPlacementName);
    }
}
