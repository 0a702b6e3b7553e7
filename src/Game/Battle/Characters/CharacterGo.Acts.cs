/*
 * Runs a character's acts from a table of slots, one at a time. The server starts them with
 * StartAct or StartGenericAct, the client follows through UnpackAct, and both end in SwitchAct,
 * which ends the old act and raises the change version. SerializeActInfo and DeserializeActInfo
 * carry that version, the slot and the parameters, and must stay mirror images of each other.
 */
namespace Game.Battle;

/// A character does one thing at a time, each from a slot of its own.
public abstract partial class CharacterGo
{
    public enum ActSlotId : byte
    {
        None, Idle, Arrival, Movement, GridBasedMovement, RegularAttack, SpecialAbility, OnDeathAbility, PassiveAbility, DeathAct, Reaction,
        Teleport, MiniCut, GhostHoverAroundTarget, Emote, PickUp, Falling, Slingshot, GenericAction,
    }

    private protected const string NoActName = "_";
    private const byte NoParameters = (byte)ActParameters.Type.None;

    public void StartAct(ActSlotId id, ActParameters? actParams, string debugReason)
    {
        AssertIsServer();
        SwitchAct(id, actParams, null, null, debugReason);
    }

    public void StartGenericAct(string actionId, ActParameters? actParams, string debugReason)
    {
        AssertIsServer();
        SwitchAct(ActSlotId.GenericAction, actParams, actionId, null, debugReason);
    }

    public void SwitchAct(ActSlotId id, ActParameters? actParams, string? genericActionId, string? regularActionId, string debugReason)
    {
        // Raised even if the same slot starts again, so that clients notice the restart.
        _actChangeVersion++;
        // The old act ends while the slot and parameters are still its own, and before its
        // Cancelled flag is read.
        _currentAct?.End();
        _currentActAbortedPreviousAct = _currentAct?.Cancelled == true;
        _currentActSlotId = id;
        _currentActParameters = actParams;
        // Has to come before the lookup below, which reads the slot.
        if (id == ActSlotId.GenericAction) InstallGenericAction(genericActionId);

        // Cleared first, so that a missing or empty slot leaves no act running, although
        // _currentActSlotId already names the requested one.
        _currentAct = null;
        if (id == ActSlotId.None) return;
        if (!_actSlots.TryGetValue(id, out var act))
            Log.Characters?.ReportError($"Act slot {id} is not defined for character SID {(uint)SyncedObjectId}", this);
        else if (act is not null)
        {
            _currentAct = act;
            act.Run(actParams ?? ActParameters.Default);
            ShowNow();
        }
    }

    public void SerializeActInfo(TypedBinaryWriter writer, uint actVersion, ActSlotId actId, ActParameters? actParams, string? actionId,
        string? regularActionId, bool aborted)
    {
        writer.WriteUInt(actVersion);
        writer.WriteBool(aborted);
        writer.WriteByte((byte)actId);
        writer.WriteString(actionId);
        writer.WriteString(regularActionId);
        // Slot None has no parameter byte; the reader stops at the same place.
        if (actId == ActSlotId.None) return;
        writer.WriteByte(actParams is null ? NoParameters : (byte)actParams.TheType);
        actParams?.Pack(writer);
    }

    public void DeserializeActInfo(TypedBinaryReader reader, out uint actVersion, out ActSlotId actId, out ActParameters? actParams, out string actionId,
        out string regularActionId, out bool aborted)
    {
        actVersion = reader.ReadUInt();
        aborted = reader.ReadBool();
        actId = (ActSlotId)reader.ReadByte();
        actionId = reader.ReadString();
        regularActionId = reader.ReadString();
        actParams = ActParameters.Default;
        // The type byte is read only if the slot isn't None. Both early exits leave the default
        // parameters.
        if (actId == ActSlotId.None || reader.ReadByte() is var type && type == NoParameters) return;

        // Of an act that runs already, nobody wants them again.
        bool isKnown = actVersion == _actChangeVersion;
        // With an unchanged version the values are thrown away, so one object is refilled as long
        // as the type matches. A new act gets an object of its own, because the act and
        // _currentActParameters hold on to it.
        actParams = isKnown && _unwantedParameters?.TheType == (ActParameters.Type)type
            ? _unwantedParameters : ActParameters.Construct[(ActParameters.Type)type]();
        // Unwanted parameters must be read all the same, or the reader would stand in the wrong
        // place for what follows.
        actParams.Unpack(reader, this);
        if (isKnown) _unwantedParameters = actParams;
    }

    public AttackActBase? GetOnDeathAbility() => _actSlots.GetValueOrDefault(ActSlotId.OnDeathAbility) as AttackActBase;
    public ActBase? GetPassiveAbility() => _actSlots.GetValueOrDefault(ActSlotId.PassiveAbility);
}
