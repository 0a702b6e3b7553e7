namespace Game.Battle;

public partial class TutorialState
{
    /// What the tutorial can take from the player, and give back.
    [Flags]
    public enum UiFlag
    {
        Spells = 1, HeroAbilities = 2, MapClick = 4, AutoPlay = 8, SkipTutorial = 16, GameSpeedChange = 32,
        All = 63, AllButSpells = 62, AllButHeroAbilities = 61, SpellsAndHeroAbilities = 3,
    }
}
