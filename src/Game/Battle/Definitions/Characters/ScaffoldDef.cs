namespace Game.Battle;

/// Makes a character a stack that others stand on.
public sealed class ScaffoldDef
{
    public int Height;              // levels
    public bool OpensForWinners;    // breaks by itself when the room is won, and pays
}

/// The place of a hero in the squad.
public sealed class HeroFormationEntryDef
{
    public Formations.SlotType SlotType;
}
