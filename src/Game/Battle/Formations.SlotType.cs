namespace Game.Battle;

public partial class Formations
{
    /// The row of a hero.
    public enum SlotType { Front, Middle, Back }
}
