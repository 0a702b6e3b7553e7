namespace Game.Battle;

/// The readout for the debug panel.
public abstract partial class CharacterGo
{
}
