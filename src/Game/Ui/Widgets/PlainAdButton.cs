using Game.Floor;

namespace Game.Ui;

/// Shows an ad that brings nothing, while its placement is on and an ad is ready. Its namesake, for rewards, belongs to the payments.
public sealed class AdButton : Component
{
    [Authored] private string _placement = "";
    [Authored] private ScalingButton _button = null!;

    private bool _hasToldDisabled;

    protected override void OnCreated()
    {
        _button.OnClick.AddListener(() => Rozaru.Orrish.Get()?.ShowAd(_placement));
        Update();
    }

    protected override void Update()
    {
        if (_button.ScaledRoot is { } root) root.ActiveSelf = IsAdReady(false);
    }

    public bool IsAdReady(bool verbose)
    {
        if (Rozaru.Player.Get()?.AppConfiguration?.Client?.AdPlacementEnabled is { } enabled && enabled.TryGetValue(_placement, out bool isOn) && !isOn)
        {
            if (!_hasToldDisabled) EngineConsole.Info($"Ad placement {_placement} disabled through app config");
            _hasToldDisabled = true;
            return false;
        }
        return Rozaru.Orrish.Get()?.IsAdReady(_placement) == true;
    }
}
