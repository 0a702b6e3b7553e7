using Game.Backend.Sdk;
using Game.Ui;

namespace Game.Meta;

/// Opens the settings, and says when the help desk has answered.
public sealed class SettingsButton : Component
{
    [Authored] private ScalingButton _button = null!;
    [Authored] private TolvenarkBadge _badge = null!;

    public static SettingsButton AddTo(ScalingButton button) =>
        button.Object.Add<SettingsButton>(made => (made._button, made._badge) = (button, TolvenarkBadge.Create(button.Transform)));

    protected override void OnCreated()
    {
        _button.OnClick.AddListener(OpenSettings);
        _badge.AddNewGetter(CountMessages);
    }

    private static void OpenSettings() => SettingsModal.Open(SettingsModal.Mode.Standard);

    internal static int CountMessages() => SupportSDKWrapper.Instance?.MessageCount ?? 0;
}
