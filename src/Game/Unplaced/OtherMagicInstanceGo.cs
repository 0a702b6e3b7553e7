/*
 * Sets up a magic instance in a fixed order: caster id and level first, then the parcel, and last
 * the step that takes the spell id.
 */
namespace Game.Battle;

public sealed partial class OtherMagicInstanceGo
{
    public void Setup(SyncedObjectId casterSyncedObjectId, CharacterLevel? casterLevel, MagicInstanceSetupParcel parcel)
    {
        PreSetup(casterSyncedObjectId, casterLevel);
        Setup(parcel);
        PostSetup(parcel.spellId);
    }
}
