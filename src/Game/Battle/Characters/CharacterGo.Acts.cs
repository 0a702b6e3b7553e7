using Game.Battle.Definitions;
using Game.Battle.Network;

namespace Game.Battle;

/// A character does one thing at a time, each from a slot of its own.
public abstract partial class CharacterGo
{
    public enum ActSlotId : byte
    {
        None, Idle, Arrival, Movement, GridBasedMovement, RegularAttack, SpecialAbility, OnDeathAbility, PassiveAbility, DeathAct, Reaction,
        Teleport, MiniCut, GhostHoverAroundTarget, Emote, PickUp, Falling, Slingshot, GenericAction,
    }

    public void StartAct(ActSlotId id, ActParameters? actParams, string debugReason) => throw new NotImplementedException();
    public void StartGenericAct(string actionId, ActParameters? actParams, string debugReason) => throw new NotImplementedException();
    public void SwitchAct(ActSlotId id, ActParameters? actParams, string? genericActionId, string? regularActionId, string debugReason) => throw new NotImplementedException();
    public void SerializeActInfo(TypedBinaryWriter writer, uint actVersion, ActSlotId actId, ActParameters? actParams, string? actionId, string? regularActionId, bool aborted) => throw new NotImplementedException();
    public void DeserializeActInfo(TypedBinaryReader reader, out uint actVersion, out ActSlotId actId, out ActParameters? actParams, out string actionId, out string regularActionId, out bool aborted) => throw new NotImplementedException();

    public AttackActBase? GetRegularAttack() => throw new NotImplementedException();
    public AttackActBase? GetOnDeathAbility() => throw new NotImplementedException();
    public ActBase? GetPassiveAbility() => throw new NotImplementedException();
}
