namespace Game.App;

/// How code that battle servers share reaches features that only the client has.
public partial interface IClientInterface
{
    bool IsInLevelScene { get; set; }
    IGameService GetDefaultGameService();
    IGameService GetGuestGameService();
    AnalyticsBase CreateAnalytics();
    IOrrishBase CreateOrrish();
    void CreateShopService();
    void UpdateServices();
    bool TutorialInProgress();
    bool DialogueInProgress();
    void SetTutorialCheckPending();
    void SetDialoguesCheckPending();
    void DismissReminder();
}
