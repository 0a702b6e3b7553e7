using System.Text.Json;
using Game.Backend.Sdk;
using Game.Floor;
using Game.Ui;
using static Game.Backend.IOrrishBase;
using Analytics = Game.Backend.Sdk.Analytics;
using SdkSession = Game.Backend.Sdk.Session;

namespace Game.Backend;

public partial class OrrishIntegration
{
    public void DebugPrintWallet()
    {
        foreach (var held in _billing?.GetConsumables() ?? []) _logger?.Log($"{held.VirtualProductName}: {held.PurchaseDetails.PurchaseId}");
    }

    /// From any thread; the next frame attaches.
    public void HandleAttachRequest()
    {
        lock (_requestedPayloadAttachLock) _requestedPayloadAttach = true;
    }
}
