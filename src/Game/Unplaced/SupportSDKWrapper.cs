/*
 * Accepts calls meant for a support chat and does nothing with them: the bodies are empty, so no
 * field is kept and no help center opens.
 */
namespace Game.Backend.Sdk;

public sealed partial class SupportSDKWrapper
{
    public void AddChatTextFieldValue(string chat) { }

    public void DeleteChatTextFieldValue() { }

    public void SetCustomContextField(string key, string value) { }

    public void DeleteCustomContextField(string key) { }

    public void SetCustomFields(Dictionary<long, string> fields) { }

    public void OpenHelpCenter() { }

    public void ShowRequestList() { }
}
