/*
 * Small additions to the clan screens: a pre-filled bar pool, the current panel and a status
 * callback.
 */
using Proto;

namespace Game.Meta;

public sealed partial class ClanBrowserPanel
{
    public const int ClanBarPoolCount = 20;

    /// <summary>
    /// Fills up to 20 inactive bars; with 20 or more present it adds none.
    /// </summary>
    public void Setup()
    {
        while (_menuClanBars.Count < ClanBarPoolCount) AddBar().Object.ActiveSelf = false;
    }
}

public sealed partial class ClanPanel
{
    public ShownPanel CurrentPanel => _currentPanel;
}

public sealed partial class InspectClanModal
{
    public InspectClanModal SetCallback(Action<string, StatusChangeType> callback)
    {
        _callback = callback;
        return this;
    }
}
