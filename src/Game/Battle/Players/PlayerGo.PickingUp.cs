namespace Game.Battle;

public sealed partial class PlayerGo
{
    /// A hero that is just landing can't be lifted anew, but it can be held on to.
    public bool CanPickUpHero(CharacterGo? hero, bool startingNewPickUp)
    {
        if (!hero.Exists() || !hero.IsActiveAndNotDead() || hero.CurrentActSlotId == CharacterGo.ActSlotId.Slingshot) return false;
        if (startingNewPickUp && hero.CurrentActSlotId == CharacterGo.ActSlotId.PickUp) return false;
        return hero.Def.AllowPickUp || PlacementRpg is not { CurrentState: IPlacementStateHandler.State.Battle };
    }
}
