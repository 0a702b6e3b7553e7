/*
 * Logs the consumables held in billing and records attach requests for later handling.
 */
namespace Game.Backend;

public partial class OrrishIntegration
{
    public void DebugPrintWallet()
    {
        // Without billing the list is empty and nothing is logged.
        foreach (var held in _billing?.GetConsumables() ?? []) _logger?.Log($"{held.VirtualProductName}: {held.PurchaseDetails.PurchaseId}");
    }

    /// From any thread; the next frame attaches.
    public void HandleAttachRequest()
    {
        // Only a flag is set, so several requests before it is read collapse into one.
        lock (_requestedPayloadAttachLock) _requestedPayloadAttach = true;
    }
}
