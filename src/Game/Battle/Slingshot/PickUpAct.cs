using Game.Battle.Definitions;

namespace Game.Battle;

/// A hero in the player's hand: over the field, or in the slingshot.
public sealed class PickUpAct(CharacterGo character) : ActBase(character, "PickUp", null)
{
    public enum State { HoveringOverBattlefield, LoadingSlingshot }

    public static readonly VfxSetupDef LANDING_VFX_SETUP = new() { Vfx = new VfxRefDef("PickUpHeroes/PutDownHero"), AttachToCharacter = false };

    public void SetState(State newState, bool firstTime) => throw new NotImplementedException();
}
