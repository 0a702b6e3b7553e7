using Game.Floor;

namespace Game.Backend.Sdk;

/// The way to a help desk: a page, where the settings name one. The rest needs a desk that answers.
public sealed partial class SupportSDKWrapper : InitTemplateWrapper
{
    private static SupportSDKWrapper? _instance;

    public static SupportSDKWrapper? Instance => _instance.Exists() ? _instance : null;

    /// Unread answers.
    public int MessageCount => 0;

    protected override void OnCreated() => _instance = this;

    protected override bool IsReadyToInitialize() => Rozaru.Player.Get()?.IsLoggedIn ?? false;

    protected override bool InitializeInternal()
    {
        base.InitializeInternal();
        return false;
    }

    public void SetupLoginCustomFields(string orrishPlayerId, string shortVersion, string buildRev, string orrishAccessToken, string orrishEncodedAppEnv) =>
        AddInitializationAction(static () => { });      // keeps no token while it waits
    public void OpenCreateRequest(params string[] tags)
    {
        if (Settings.HelpDeskUrl.Length > 0) Links.Open($"{Settings.HelpDeskUrl}?tag={Uri.EscapeDataString(string.Join(',', tags))}");
        else Log.Orrish?.Warning("There is no help desk to ask.");
    }

    public void UpdatePendingMessageCount() { }
}
