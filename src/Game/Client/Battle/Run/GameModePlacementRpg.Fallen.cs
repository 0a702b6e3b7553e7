using Game.Floor;
using static Game.Battle.IPlacementStateHandler;

namespace Game.Battle;

/// Tells the player what becomes of who falls: they say so, and are shown at the top until they are back.
public sealed partial class GameModePlacementRpg
{
    private readonly HashSet<CharacterGo> _fallen = [];

    /// There is another heart, and its breaking brings everybody back.
    public bool CanLoseARoom => LivesLeft > 1;

    private void PresentFallen()
    {
        if (ClientScene?.LocalPlayer is not { } player) return;
        foreach (var hero in player.ControlledCharacters)
            if (!hero.IsDead())
            {
                if (_fallen.Remove(hero) && CurrentState == State.Battle) ClientScene.DisplayWords(hero, LocalizationEntries.UI_HERO_IS_BACK);
            }
            else if (!_fallen.Contains(hero) && _resurrections.KnowsWhatBecomesOf(hero)) PresentFall(hero, player);
    }

    private void PresentFall(CharacterGo hero, PlayerGo player)
    {
        _fallen.Add(hero);
        int seconds = Maths.CeilToInt(_resurrections.GetSecondsLeft(hero.SyncedObjectId));
        if (seconds > 0 || LivesLeft + LivesLost > 1) LevelUi?.PlacementRpgUi?.ShowFallen(hero);
        // Nobody is left to hear it.
        if (CurrentState != State.Battle || player.ControlledCharacters.Characters.All(static other => other.IsDead())) return;
        ClientScene!.DisplayWords(hero, seconds > 0 ? LocalizationEntries.UI_HERO_FALLS : CanLoseARoom ? LocalizationEntries.UI_HERO_WAITS
            : LocalizationEntries.UI_HERO_STAYS, seconds);
    }
}
