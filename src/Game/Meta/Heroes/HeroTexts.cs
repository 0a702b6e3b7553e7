namespace Game.Meta;

/// The texts that only the pages of heroes and spells have.
internal static class HeroTexts
{
    public static readonly LocalizedKey
        StillMissing = Key("missing"), NeedsStar = Key("needs_star"), Story = Key("story"), Look = Key("look"), Bonds = Key("bonds"), NoBonds = Key("no_bonds"),
        Bonuses = Key("bonuses"), Power = Key("power"), Cards = Key("cards"), Welcome = Key("welcome"), FullyGrown = Key("fully_grown"), LevelUp = Key("level_up"),
        AbilityLevel = Key("ability_level"), Show = Key("show"), Needed = Key("needed"), Train = Key("train"), LearnSkill = Key("learn_skill"), Worn = Key("worn"), NextLevel = Key("next_level"), Experience = Key("experience");

    private static LocalizedKey Key(string entry) => new("MenuTexts", "menu:hero_" + entry);
}
