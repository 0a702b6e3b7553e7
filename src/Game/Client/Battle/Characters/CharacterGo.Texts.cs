/*
 * Decodes damage, healing and stat bonus commands for a character on the client and passes them on
 * as floating texts, sounds and hit reactions. The handlers take the reader's fields in a fixed
 * sequence, so a read must not be moved or skipped, even when its value ends up unused. Damage and
 * healing numbers both go through DisplayDamageText, which rounds them and hands them to the level
 * scene.
 */
using Game.Client;
using Game.Floor;

namespace Game.Battle;

/// The numbers that rise from a character.
public abstract partial class CharacterGo
{
    private void HandleTakeDamageCommand(TypedBinaryReader reader)
    {
        var parcel = ReadDamageParcel(reader);
        var type = (DamageTextType)reader.ReadUInt();
        // Health travels as one byte and becomes a fraction from 0 to 1: 255 gives 1, 51 gives
        // 0.2.
        float impact = reader.ReadFloat(), health = reader.ReadByte() / 255f;

        if (parcel.Damage.TotalDamage > 0) DisplayDamageText(parcel.Damage.TotalDamage, type, (parcel.PowerTags & Combat.PowerTags.Slingshot) != 0);
        if ((parcel.PowerTags & Combat.PowerTags.CriticalAttack) != 0 && parcel.Damage.CriticalDamageReduced
            && Rozaru.SaveGame.Get()?.Load().Options?.HideSideEffectImmunityFloatingText != true)
        {
            // A reduced critical hit counts as resisted while enough of its critical damage is
            // left, and as immune at or below the limit.
            if (parcel.Damage.CriticalDamage > LeastCriticalDamageShown) ClientLevelScene?.DisplayCritResistantText(this);
            else ClientLevelScene?.DisplayCritImmuneText(this);
        }
        if (type == DamageTextType.CritDamage) AudioEventHandler.Instance?.PostAudioEvent("play_hit_critical", Object);
        _charRender?.TriggerHitImpact(parcel.SourcePosition, impact, health);
        if (_alive == AliveState.Alive) SoundsComponent?.OnCharacterTakeDamage();
    }

    /// Only healing by boosts shows a number, and only on the player's own side.
    private void HandleReceiveHealingCommand(TypedBinaryReader reader)
    {
        float healing = reader.ReadFloat();
        var type = (DamageTextType)reader.ReadUInt();
        var tags = (Combat.PowerTags)reader.ReadUInt();
        if (healing > 0 && (tags & Combat.PowerTags.Boost) != 0 && _uiOwnerAttitude == UiOwnerAttitude.Friendly) DisplayDamageText(healing, type);
    }

    private void HandleReceiveStatBonusCommand(TypedBinaryReader reader) =>
        ClientLevelScene?.DisplayStatBonusText(this, StatBonusComponent.StatBonusParcel.Deserialize(reader));

    public void DisplayDamageText(float value, DamageTextType dtt, bool isFling = false)
    {
        AssertIsClient();
        // A positive amount never shows as 0: 0.3 rounds to 0 and is lifted to 1. Zero and
        // negative amounts show nothing.
        if (value > 0) ClientLevelScene?.DisplayDamageText(this, Math.Max(1, (int)MathF.Round(value)), _uiOwnerAttitude, dtt, isFling);
    }
}
