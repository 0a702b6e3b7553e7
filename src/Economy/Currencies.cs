namespace Economy;

/// The currencies that code names itself, by their values' ids.
public static class Currencies
{
    public const ulong Gold = 0x6EFEFD7E8DCD, Gems = 0x8BBC7925DF93, Energy = 0x2451252EB365, HeroExperience = 0x8358CC33FD61,
        PlayerExperience = 0xD5E9088A263D,
        SpinTicket = 0xE7537C93788F, Mana = 0x27D1C55FE294;
}
