namespace Game.Meta;

/// Opens the settings, and says when the help desk has answered.
public sealed class SettingsButton : Component
{
    public ScalingButton Button { get; set; } = null!;
    public TolvenarkBadge Badge { get; set; } = null!;

    protected override void OnCreated()
    {
        Button.OnClick.AddListener(OpenSettings);
        Badge.AddNewGetter(CountMessages);
    }

    private static void OpenSettings() => SettingsModal.Open(SettingsModal.Mode.Standard);

    internal static int CountMessages() => SupportSDKWrapper.Instance?.MessageCount ?? 0;
}
