namespace Game.Battle;

/// Makes a character a stack that others stand on.
public sealed class ScaffoldDef
{
    public int Height;      // levels
}

/// The place of a hero in the squad.
public sealed class HeroFormationEntryDef
{
    public Formations.SlotType SlotType;
}
