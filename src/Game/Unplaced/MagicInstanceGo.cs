/*
 * Sets up a magic instance from a parcel: the general data first, then its target, then the
 * following of that target.
 */
namespace Game.Battle;

public abstract partial class MagicInstanceGo
{
    protected void Setup(MagicInstanceSetupParcel parcel)
    {
        PreTargetSetup(parcel.spellId, parcel.pos, parcel.dir, parcel.altitude, parcel.tagsToPassAlong, parcel.modIds, parcel.overriddenFollowType);

        _targets = [parcel.targetId];
        var target = FindCharacter(parcel.targetId);
        // The id stays in _targets even when no character is found. Then no magic gets a target,
        // and the following is set up with null.
        if (target is not null)
            foreach (var magic in _magic) magic.AddTarget(target);

        SetupFollowing(target);
    }
}
