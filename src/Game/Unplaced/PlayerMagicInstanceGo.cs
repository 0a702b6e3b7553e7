/*
 * Sets up a magic instance that belongs to a player, in a fixed order: owner, running spell and
 * levels first, then the parcel, and last the step that takes the spell id and network delay.
 */
using Game.Client;

namespace Game.Battle;

public sealed partial class PlayerMagicInstanceGo
{
    public void Setup(PlayerGo owner, SpellVfxHandlerInstanceId runningSpellSpellVfxHandlerInstanceId, float networkDelay, float level, int aspectLevel,
        MagicInstanceSetupParcel parcel)
    {
        PreSetup(owner, runningSpellSpellVfxHandlerInstanceId, level, aspectLevel);
        Setup(parcel);
        PostSetup(parcel.spellId, networkDelay);
    }
}
