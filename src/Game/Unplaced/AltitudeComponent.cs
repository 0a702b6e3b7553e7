/*
 * Describes the altitude and its state for debugging.
 */
namespace Game.Battle;

public sealed partial class AltitudeComponent
{
    /// <summary>
    /// Hidden only at altitude 0 in the constant state.
    /// </summary>
    public bool ShowDebugString => _fundamentalAltitude != 0 || _currentState != State.ConstantAltitude;

    /// <summary>
    /// Falling and remote control add their own altitude to two decimals; other states print the
    /// fundamental one alone.
    /// </summary>
    public string GetDebugString() => _currentState switch
    {
        State.Falling => $"Falling to {_fundamentalAltitude} ({_fallAltitude:0.00})",
        State.RemoteControlled => $"R/C at {_fundamentalAltitude} ({_remoteControlAltitude:0.00})",
        _ => _fundamentalAltitude.ToString(),
    };
}
