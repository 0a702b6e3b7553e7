/*
 * Passes the room's cells to _gridOverlay and keeps the tickets of the areas shown there, so that
 * they can be hidden later. Hero zones and blockers have a ticket list each, and Hide empties a
 * list as it hides its areas. Without an overlay these methods show nothing.
 */
using Proto.GameData.Dungeons;

namespace Game.Client;

/// The cells of the room, and what is marked on them.
public sealed partial class PlacementRpgLayout
{
    private static readonly Color
        ZoneColor = new(0.97f, 1, 0.85f),
        BlockerColor = new(1, 0.583f, 0.51f);

    public void SetupGridOverlay(RectInt bounds) => _gridOverlay?.Setup(bounds, Color.White, 0.5f);

    public void SetGridOverlayEnabled(bool enable, bool immediate, bool showZones)
    {
        if (_gridOverlay is not { } grid) return;
        grid.SetEnabled(enable, immediate);
        if (enable && showZones)
        {
            // The count keeps repeated calls from laying a second zone over the first.
            if (_roomLayout?.HeroZone is { } zone && _zoneOverlays.Count == 0) _zoneOverlays.Add(grid.ShowArea(zone, ZoneColor, 0.5f, immediate));
            return;
        }
        Hide(_zoneOverlays, immediate);
    }

    public void ShowBlockerDebugOverlay(IEnumerable<RoomBlocker>? blockers)
    {
        if (_gridOverlay is not { } grid) return;
        Hide(_blockerOverlays, true);
        foreach (var blocker in blockers ?? [])
            if (blocker.GridSpacePosition is { } cells) _blockerOverlays.Add(grid.ShowArea(cells, BlockerColor, 0.3f, true));
    }

    private void Hide(List<uint> tickets, bool immediate)
    {
        foreach (uint ticket in tickets) _gridOverlay!.HideArea(ticket, immediate);
        tickets.Clear();
    }

    /// The cells that a held hero will stand on.
    private void MarkLanding()
    {
        // With no hero in hand this is the default rectangle, whose width of 0 takes the marker
        // away.
        var cells = _assignedPlayer is { Pickups: { IsPickingUpHero: true } pickups } ? pickups.FindLanding(FingerInRoom) : default;
        if (cells != _landing) _gridOverlay?.MarkLanding(_landing = cells);
    }
}
