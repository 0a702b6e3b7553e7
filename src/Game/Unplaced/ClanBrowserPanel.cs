/*
 * Fills the pool with hidden clan bars up to a fixed count, so repeated setups add none.
 */
namespace Game.Meta;

public sealed partial class ClanBrowserPanel
{
    public const int ClanBarPoolCount = 20;

    public void Setup()
    {
        while (_menuClanBars.Count < ClanBarPoolCount) AddBar().Object.ActiveSelf = false;
    }
}
