using Game.Battle.Definitions;
using Game.Battle.Network;

namespace Game.Battle;

/// What the server tells a character's copies at once.
public abstract partial class CharacterGo
{
    public override void OnCommand(int cmd, TypedBinaryReader payload) => throw new NotImplementedException();
    public static void WriteDamageParcel(TypedBinaryWriter writer, in Combat.DamageParcel parcel) => throw new NotImplementedException();
    public static Combat.DamageParcel ReadDamageParcel(TypedBinaryReader reader) => throw new NotImplementedException();
    public static Combat.SideEffectParcel ReadSideEffectParcel(TypedBinaryReader reader) => throw new NotImplementedException();
    public bool SendSideEffectReceivedCmd(Combat.SideEffectParcel parcel) => throw new NotImplementedException();
    public bool SendStatBonusReceivedCmd(StatBonusComponent.StatBonusParcel parcel) => throw new NotImplementedException();
    public void OnTriggerPassiveBonus(Proto.PassiveId passiveId) => throw new NotImplementedException();
    public void OnTriggerPassiveBonusFromBoost(BoostDef boostDef) => throw new NotImplementedException();
}
