namespace Game.Client;

/// The orders that collections and target searches can be put in.
public static partial class SortingTools
{
    public enum SortHeroes { Unlock, Name, Level, Element, Rarity, Role, New }

    public enum SortSpells { Unlock, Name, Level, Rarity, Cost, New }
}
