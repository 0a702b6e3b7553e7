/*
 * Carries one-off events from the server's character to its copies on clients. The server builds a
 * command, writes its fields and sends it; on the client OnCommand picks the case by id and reads
 * the same fields back. Nothing in the payload names a field, so each writer and its reader must
 * agree on order and type. The parcel helpers keep such pairs side by side, while other commands
 * are written where the event happens, in the damage and death code.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// What the server tells a character's copies at once.
public abstract partial class CharacterGo
{
    /// <summary>
    /// Marks a position command that carries no new facing. It is compared exactly, so the sender
    /// has to write this very value.
    /// </summary>
    private const float AngleUnchanged = -1;

    /// On the server: who watches sees and hears it as it happens.
    internal void ShowNow() => (Endpoint as ServerEndpoint)?.ReplicateNow(this);

    /// On the server: for who was hit by a flying hero, so that nobody falls before the hero is there.
    private void ShowWithFlight() => (Endpoint as ServerEndpoint)?.ReplicateIn(this, SlingshotActV2.CLIENT_INITIAL_TIME_DELAY);

    public override void OnCommand(int cmd, TypedBinaryReader payload)
    {
        // Ids outside this range are left alone before the client check is made. A new command
        // must have its id between these two, or it never reaches the switch.
        if (cmd is < CmdActivate or > CmdSnore) return;
        AssertIsClient();
        switch (cmd)
        {
            case CmdActivate:
                // Both flags are set before Activate runs, so that whatever it calls already finds
                // the character active.
                Blackboard.IsActiveInTiled = Blackboard.IsActiveForEncounter = true;
                Activate("RPC Activate");
                break;
            case CmdDie:
                DieOnClient();
                break;
            case CmdRevive:
                // Keeping the charge changes nothing on a client, as Revive empties it only in its
                // server branch.
                Revive(payload.ReadVector2AbsPos(), payload.ReadFloatAbsAngle(), true);
                break;
            case CmdTakeDamage:
                HandleTakeDamageCommand(payload);
                break;
            case CmdReceiveHealing:
                HandleReceiveHealingCommand(payload);
                break;
            case CmdSetPosition:
                HandleSetPositionCommand(payload);
                break;
            case CmdPassiveBonusTriggered:
                OnTriggerPassiveBonus((Proto.PassiveId)payload.ReadInt());
                break;
            case CmdChangeLevel:
                // ChangeCharacterLevel writes the level first and the health second. The health
                // bar is set up last, when both hold their new values.
                _characterLevel = CharacterLevel.Deserialize(payload);
                _health.Deserialize(payload);
                SetupHealthBar();
                break;
            case CmdSideEffectReceived:
                HandleReceiveSideEffectCommand(payload);
                break;
            case CmdCombatStanceChanged:
                SoundsComponent?.OnCharacterCombatStanceSet(payload.ReadBool(), payload.ReadInt());
                break;
            case CmdPassiveBonusTriggeredFromBoost:
                // A boost name that has no definition here is skipped without an effect.
                if (Game.Battle.World.GetBoostDef(payload.ReadString(), out var boost)) OnTriggerPassiveBonusFromBoost(boost!);
                break;
            case CmdStatBonusReceived:
                HandleReceiveStatBonusCommand(payload);
                break;
            case CmdSnore:
                Snore();
                break;
        }
    }

    private void HandleSetPositionCommand(TypedBinaryReader payload)
    {
        // Both positions are set together, so the shown one has no way left to travel to the
        // server's.
        Position = _serverPosition = payload.ReadVector2AbsPos();
        float angle = payload.ReadFloat();
        // On a mirrored view the angle is flipped: 90 becomes 270, and 0 becomes 360, which Turn
        // treats as the same direction.
        if (angle != AngleUnchanged) SetAngle(MirrorHeight == 0 ? angle : 360 - angle);
        // Offsets are updated for the new place before a running teleport is told of it.
        TickPosition();
        (_currentAct as TeleportAct)?.HandleCharacterSetPosition();
    }

    private void HandleReceiveSideEffectCommand(TypedBinaryReader payload) => SideEffectComponent.HandleSideEffectParcel(ReadSideEffectParcel(payload));

    public bool SendSideEffectReceivedCmd(Combat.SideEffectParcel parcel)
    {
        // The order source, effect, immunity is the one in which ReadSideEffectParcel takes them
        // off again.
        BuildCommand(CmdSideEffectReceived).WriteSyncedObjectId(parcel.SourceId).WriteUInt((uint)parcel.SideEffectId).WriteBool(parcel.IsTargetImmune).Send();
        return true;
    }

    public bool SendStatBonusReceivedCmd(StatBonusComponent.StatBonusParcel parcel)
    {
        // Four fields without a reader beside them: value, stat, format and the flag for showing
        // the stat's name must keep this order for HandleReceiveStatBonusCommand.
        BuildCommand(CmdStatBonusReceived).WriteInt(parcel.Value).WriteInt((int)parcel.Stat).WriteInt((int)parcel.Format).WriteBool(parcel.ShowStatType).Send();
        return true;
    }

    /// <summary>
    /// Initialisers run in the order they are written, so moving a line here changes which bytes
    /// land in which field.
    /// </summary>
    public static Combat.SideEffectParcel ReadSideEffectParcel(TypedBinaryReader reader) => new()
    {
        SourceId = reader.ReadSyncedObjectId(),
        SideEffectId = (SideEffectId)reader.ReadUInt(),
        IsTargetImmune = reader.ReadBool(),
    };

    /// <summary>
    /// Must mirror ReadDamageParcel field for field. A new field goes into both at the same place,
    /// or everything after it is misread, including what ReceiveDamage appends behind the parcel.
    /// </summary>
    public static void WriteDamageParcel(TypedBinaryWriter writer, in Combat.DamageParcel parcel)
    {
        writer.WriteFloat(parcel.Damage.AttackDamage);
        writer.WriteFloat(parcel.Damage.CriticalDamage);
        writer.WriteFloat(parcel.Damage.DirectDamage);
        writer.WriteUInt((uint)parcel.Damage.DamageType);
        writer.WriteBool(parcel.Damage.CriticalDamageReduced);
        writer.WriteSyncedObjectId(parcel.SourceId);
        writer.WriteVector3(parcel.SourcePosition);
        writer.WriteUInt((uint)parcel.PowerTags);
        writer.WriteUInt((uint)parcel.SourceTeam);
        writer.WriteInt((int)parcel.ImpactApplied);
    }

    /// Without its character and its spell.
    public static Combat.DamageParcel ReadDamageParcel(TypedBinaryReader reader) => new()
    {
        Damage = new Combat.DamageStruct
        {
            AttackDamage = reader.ReadFloat(),
            CriticalDamage = reader.ReadFloat(),
            DirectDamage = reader.ReadFloat(),
            DamageType = (AttackType)reader.ReadUInt(),
            CriticalDamageReduced = reader.ReadBool(),
        },
        SourceId = reader.ReadSyncedObjectId(),
        SourcePosition = reader.ReadVector3(),
        PowerTags = (Combat.PowerTags)reader.ReadUInt(),
        SourceTeam = (TeamId)reader.ReadUInt(),
        ImpactApplied = (ImpactApplyType)reader.ReadInt(),
    };
}
