using Game.Battle.Network;

namespace Game.Battle;

/// Damage, healing and armour, as combat deals them out.
public abstract partial class CharacterGo
{
    public void ReceiveDamage(Combat.DamageParcel damageParcel) => throw new NotImplementedException();
    public void ReceiveHealing(float amount, SyncedObjectId source, Combat.PowerTags powerTags, string debugReason) => throw new NotImplementedException();
    public void ReceiveArmor(float armor) => throw new NotImplementedException();
    public void RecalculateAndRefillArmor(string debugReason) => throw new NotImplementedException();
    public void SetArmorToZero(string debugReason) => throw new NotImplementedException();
    public void SetHitpointsFraction(float fractionOfMaxHitpoints, string debugReason) => throw new NotImplementedException();
    public void SetCurrentHpToMax() => _health.SetToCapacity();
    public void SetInvulnerable(bool state) => throw new NotImplementedException();
    public void ChangeCharacterLevel(CharacterLevel characterLevel) => throw new NotImplementedException();

    protected void HandleTakeDamageCommand(TypedBinaryReader reader) => throw new NotImplementedException();
    protected void HandleReceiveHealingCommand(TypedBinaryReader reader) => throw new NotImplementedException();
    public void DisplayDamageText(float value, DamageTextType dtt) => throw new NotImplementedException();
}
