/*
 * Ties the slingshot to its view in the client scene: whether a hero can be loaded, where it is
 * drawn while it is pulled, and the shot.
 */
using Game.Client;

namespace Game.Battle;

/// The slingshot under the player's finger.
public sealed partial class Slingshot
{
    private LevelSlingshot? View => _player.ClientLevelScene?.Slingshot;

    /// <summary>
    /// Without a view, readiness and the hero's own slingshot definition decide alone.
    /// </summary>
    public bool SlingshotCanBeLoadedOnClient(CharacterGo character) =>
        SlingshotIsReady() && character.Def.Slingshot is not null
            && (View is not { } view || view.EnableProgress >= MIN_CLIENT_SLINGSHOT_APPEAR_PROGRESS_TO_TRIGGER);

    /// On the arc behind the slingshot, opposite of where the hero will fly.
    public Vector2 GetSlingshotCorrectedPickUpPosition(Vector2 touchWorldPos, Vector2 characterWorldPos, CharacterGo character)
    {
        if (!SlingshotCanBeLoadedOnClient(character) || !TouchWorldPosLoadsSlingshot(touchWorldPos)) return characterWorldPos;
        var aim = CreateInputParams(characterWorldPos);
        // The distance grows with the aim's magnitude and is reckoned in grid units, until
        // FromGridSpaceTile turns it into world units.
        return GetSlingshotWorldSpacePosition() - LevelGo.FromGridSpaceTile(aim.Direction * (GridSpaceLoadingArcRadius * aim.Magnitude));
    }

    private void ShowShot(CharacterGo character) => View?.OnSlingshotFired(character);
}
