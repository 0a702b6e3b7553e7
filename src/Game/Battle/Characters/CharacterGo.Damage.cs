/*
 * Applies damage and healing on the server and tells clients and listeners what came of it.
 * ReceiveDamage takes the hit from armor first, then from health, and leads either to DieOnServer
 * or to the brain's reaction; after that it raises events and sends the command. Values from
 * before the hit are kept throughout, since the events report both ends. Invulnerability and level
 * changes are here as well, because they alter the same health, armor and targeting state.
 */
using static Game.Battle.AnalyticsData;
using static Game.Battle.CheatManagerGo;

namespace Game.Battle;

/// Damage and healing, as combat deals them out.
public abstract partial class CharacterGo
{
    private const float FarAttackerSqr = 288000;        // about 537 world units
    private const float StanceAfterFarAttack = 3;       // seconds
    private const float LeastCriticalDamageShown = 0.01f;

    /// What lessens damage belongs into `CombatMaths.CalculateDamageReceived`, by which fighters foresee it.
    public void ReceiveDamage(Combat.DamageParcel damageParcel)
    {
        AssertIsServer();
        // The dead take no further hits, so one death is not dealt twice. God mode covers the
        // heroes' team only.
        if (_alive != AliveState.Alive || IsOfPlayers && HasCheat(StateCheats.GodMode)) return;

        // Must be read before anything is subtracted; the events below report these values next to
        // the new ones.
        float healthBefore = _health.HitpointsNormalised, armorBefore = _armor.HitpointsNormalised, totalBefore = TotalHealthAndArmor;
        float damage = damageParcel.Damage.TotalDamage;
        var attacker = damageParcel.SourceCharacter;
        // Raises the hit to exactly what health and armor hold together. It still passes through
        // the armor step below.
        if (attacker?.IsOfPlayers == true && !IsOfPlayers && HasCheat(StateCheats.OneShotKills)) damage = totalBefore;
        // Counted without overkill: a hit of 500 on a character with 300 health and armor in total
        // counts as 300.
        CountDamage(damageParcel, MathTools.Clamp(damage, 0, totalBefore));

        if (Armor > 0)
        {
            // With 50 armor a hit of 120 loses 50 here. The other 70 reach health only if the
            // parcel lets the residue through; otherwise the armor stops the whole hit, even when
            // it breaks.
            float absorbed = Math.Min(damage, Armor);
            _armor.Sub(absorbed);
            if (Armor <= 0) SetArmorToZero("Depleted from damage");
            damage = damageParcel.ApplyResidualDamageToHealth ? damage - absorbed : 0;
        }
        if (damage > 0) _health.Sub(damage);
        // Comes before the death check, as DieOnServer clears the target finder and a later call
        // would fill it again.
        if (attacker is not null) _targetFinder.OnDamageTaken(attacker);

        float healthAfter = _health.HitpointsNormalised, armorAfter = _armor.HitpointsNormalised, totalAfter = TotalHealthAndArmor;
        // Without a staged fight the left side is null, which differs from false, so the character
        // dies. A staged fight that forbids it keeps the character alive at zero hitpoints until
        // ReleaseFromStagedFight finishes the death.
        if (Hitpoints <= 0 && StagedFight?.CanDieFromNoHitpoints != false)
        {
            DieOnServer(attacker, damageParcel.SourceTeam, "Received damage", true);
            if (attacker == this) Blackboard.KilledBySuicide = true;
        }
        else
        {
            _currentBrain?.OnDamageTaken(damageParcel);
            // Compares squared distances, which spares a root. Only an attacker that still exists
            // and isn't already the target prolongs the combat stance.
            if (attacker.Exists() && attacker != CurrentTarget && MathTools.DistanceSq(attacker.Position, Position) > FarAttackerSqr)
                AddToCombatStanceBucket(StanceAfterFarAttack);
        }
        Blackboard.PreviousDamageParcel = damageParcel;

        // True already while the character is only dying, so the events see a killing blow as one.
        bool killed = IsDead();
        _ruleTrigger?.OnTakeDamage(damageParcel, this, healthBefore, healthAfter, killed);
        LevelScene.GameplayEvents.TriggerOnTakeDamage(damageParcel, this, Math.Max(totalBefore - totalAfter, 0), healthBefore, healthAfter, armorBefore,
            armorAfter, killed);

        // The tag alone is not enough: a critical hit whose extra damage is next to nothing is
        // shown as a plain one.
        bool isCritical = damageParcel.PowerTags.HasFlag(Combat.PowerTags.CriticalAttack) && damageParcel.Damage.CriticalDamage > LeastCriticalDamageShown;
        // On a killing blow DieOnServer has already sent CmdDie, so the damage command follows it.
        var command = BuildCommand(CmdTakeDamage);
        WriteDamageParcel(command, damageParcel);
        // Health travels as one byte, 0 to 255 for empty to full, so half health goes out as 127.
        // These three values follow the parcel, and HandleTakeDamageCommand has to read them in
        // this order.
        command.WriteUInt((uint)(isCritical ? DamageTextType.CritDamage : DamageTextType.Damage))
            .WriteFloat(CombatMaths.CalculateImpactStrength(this, damageParcel))
            .WriteByte((byte)MathTools.Clamp(healthAfter * 255, 0, 255))
            .Send();
        if (damageParcel.PowerTags.HasFlag(Combat.PowerTags.Slingshot) && attacker != this) ShowWithFlight();
        ShowNow();
    }

    private bool IsOfPlayers => CombatMaths.IsTeamInMask(Team, CombatMaths.TeamId.AllHeroes);
    private bool HasCheat(StateCheats cheat) => LevelScene.Registry.HasCheat(cheat);

    private void CountDamage(in Combat.DamageParcel parcel, float dealt)
    {
        Analytics.ServerStats.AddFloat((int)Stat.DamageReceived, dealt);
        var tags = parcel.PowerTags;
        // Each hit goes into one bucket, the first that fits: a critical slingshot hit counts as
        // critical and not as slingshot damage. Without a source character only the receiver's
        // count grows.
        parcel.SourceCharacter?.Analytics.ServerStats.AddFloat((int)(
            (tags & Combat.PowerTags.CriticalAttack) != 0 ? Stat.CritDamageDealt
            : (tags & Combat.PowerTags.SpecialAbility) != 0 ? Stat.SpecialAbilityDamageDealt
            : (tags & Combat.PowerTags.Slingshot) != 0 ? Stat.SlingshotDamageDealt : Stat.BaseDamageDealt), dealt);
    }

    public void ReceiveHealing(float amount, SyncedObjectId source, Combat.PowerTags powerTags, string debugReason)
    {
        AssertIsServer();
        if (_alive != AliveState.Alive) return;

        // The multiplier is applied first, and the command and the event both carry the scaled
        // amount. How much health really changed shows only in the values before and after.
        float healing = amount * CalculateHealingReceivedMultiplier(false), before = HealthNormalised;
        _health.Add(healing);
        // The first match wins, so a critical heal from a passive is shown as critical.
        var type = (powerTags & Combat.PowerTags.CriticalHeal) != 0 ? DamageTextType.CritHeal
            : (powerTags & Combat.PowerTags.Passive) != 0 ? DamageTextType.PassiveBonusHealing : DamageTextType.Healing;
        BuildCommand(CmdReceiveHealing).WriteFloat(healing).WriteUInt((uint)type).WriteUInt((uint)powerTags).Send();
        LevelScene.GameplayEvents.TriggerOnHealed(FindSyncedObjectWithId<CharacterGo>(source), this, healing, before, HealthNormalised, powerTags);
    }

    public void SetHitpointsFraction(float fractionOfMaxHitpoints, string debugReason)
    {
        AssertIsServer();
        _health.SetFraction(fractionOfMaxHitpoints);
    }

    /// Nothing hurts it, and nobody aims at it.
    public void SetInvulnerable(bool state)
    {
        // Clients return quietly instead of failing the server check, so code shared by both sides
        // may call this.
        if (IsClient) return;
        if (state)
        {
            // The timer is so long that the effect doesn't run out in play; it lasts until the
            // call with false cancels it.
            var protection = new PowerDef { SideEffectId = CombatMaths.SideEffectId.Protected, SideEffectTimer = float.MaxValue, RespectArchetype = false };
            SideEffectComponent.TriggerSideEffect(SyncedObjectId, 1, _characterLevel, _teamId, protection, true);
            // Opened and closed under the same key, so that closing takes back just this change of
            // priority.
            _targetingPriorityGate.Open(PriorityChanger.InvulnerableState, CharacterDef.PriorityType.None);
        }
        else
        {
            SideEffectComponent.CancelSideEffects(CombatMaths.SideEffectId.Protected);
            _targetingPriorityGate.Close(PriorityChanger.InvulnerableState);
        }
    }

    public void ChangeCharacterLevel(CharacterLevel characterLevel)
    {
        AssertIsServer();
        _characterLevel = characterLevel;
        // The level is stored first, as the maximum is worked out from the character's own fields.
        // Health is then filled up, so a wounded character is whole after a level change.
        CalculateMaxHitpoints(out float maxHitpoints, out _hitpointsDrainSpeed);
        _health.SetNewCapacity(maxHitpoints);
        _health.SetToCapacity();
        RecalculateAndRefillArmor("Level changed");

        // OnCommand reads the level and then the health. Armor is not part of this command.
        var command = BuildCommand(CmdChangeLevel);
        _characterLevel.Serialize(command);
        _health.Serialize(command);
        command.Send();
    }
}
