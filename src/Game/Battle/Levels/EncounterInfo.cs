namespace Game.Battle;

/// A fight that waits along a level.
[Authored]
public sealed partial class EncounterInfo
{
    public string icon = "";
}
