/*
 * Exposes which panel is currently shown, without allowing a change.
 */
namespace Game.Meta;

public sealed partial class ClanPanel
{
    public ShownPanel CurrentPanel => _currentPanel;
}
