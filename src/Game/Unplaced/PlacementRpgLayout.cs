using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Game.Meta;
using Game.Ui;
using Proto;

namespace Game.Client;

public sealed partial class PlacementRpgLayout
{
    public void RequestUiVisibilityRefresh(string debugReason)
    {
        Log.GameMode?.Log($"Requested a UI visibility refresh because '{debugReason}'");
        _uiVisibilityRefreshRequested = true;
    }
}
