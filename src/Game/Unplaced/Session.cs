/*
 * Stores a single callback for attach requests; setting another replaces it.
 */
namespace Game.Backend.Sdk;

public sealed partial class Session
{
    public void SetAttachRequestedCallback(Action attachRequested) => _attachRequested = attachRequested;
}
