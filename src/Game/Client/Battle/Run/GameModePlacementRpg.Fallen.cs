namespace Game.Battle;

/// Tells the player that who falls isn't lost: they say so, and come back weak in the next room.
public sealed partial class GameModePlacementRpg
{
    private readonly List<CharacterGo> _fallen = [];

    private void PresentFallen()
    {
        if (CurrentRoomIndex + 1 == NumRooms) return;      // there is no room to come back for
        foreach (var player in _levelGo.LevelScene.Registry.AllPlayers)
            if (player.IsLocalPlayer)
                foreach (var hero in player.ControlledCharacters)
                    if (hero.IsDead() && !_fallen.Contains(hero))
                    {
                        _fallen.Add(hero);
                        if (player.ControlledCharacters.Characters.Any(static other => !other.IsDead()))
                            ClientScene?.DisplayFarewell(hero);      // the last one has nobody to catch up with
                    }
    }

    private void GreetReturned()
    {
        if (CurrentRoomAttemptIndex == 0)
            foreach (var hero in _fallen)
                if (hero.Exists() && hero.IsActiveAndNotDead()) ClientScene?.DisplayReturn(hero);
        _fallen.Clear();
    }
}
