/*
 * Both entry points run on either side: the server sends a command and shows nothing, while a
 * client finds the passive and hands it to ShowPassive. That picks the effects from the passive's
 * own data, or a general one if it has none.
 */
using Game.Client;
using Game.Floor;
using Proto;

namespace Game.Battle;

/// Shows that a passive did something. The server tells its clients to.
public abstract partial class CharacterGo
{
    public void OnTriggerPassiveBonus(PassiveId passiveId)
    {
        // Zero stands for no passive, so nothing is sent or looked up.
        if (passiveId == 0) return;
        if (IsServer) BuildCommand(CmdPassiveBonusTriggered).WriteInt((int)passiveId).Send();
        else if (!DebugGlobals.RecordingModeHidePassiveVfx && NewCharacterAssets.Instance?.PassiveIdToDefMap.GetValueOrDefault(passiveId) is { } passive)
            ShowPassive(passive);
    }

    public void OnTriggerPassiveBonusFromBoost(BoostDef boostDef)
    {
        // Only the boost's id travels, not its definition.
        if (IsServer) BuildCommand(CmdPassiveBonusTriggeredFromBoost).WriteString(boostDef.IdToMatchWithBoostAsset).Send();
        else if (boostDef.Effect?.Passive is { } passive) ShowPassive(passive);
    }

    private void ShowPassive(PassiveDef passive)
    {
        const EffectPool.TrackingCategory Tracking = EffectPool.TrackingCategory.Passives;
        // A filled list wins over the single effect; an empty list counts as none.
        if (passive.VfxToPlay is { Length: > 0 } setups)
        {
            foreach (var setup in setups) Effects?.TriggerEffect(this, VisualTweaks?.TweakVfx(setup) ?? setup, MathTools.ToVector3(Forward), Tracking);
        }
        else if (passive.Vfx.IsSet)
        {
            // If the effect can't be borrowed nothing is shown, not even the general one.
            // Parenting it makes it move with the character.
            if (Effects?.BorrowEffect(VisualTweaks?.TweakVfx(passive.Vfx) ?? passive.Vfx) is not { } effect) return;
            effect.Transform.SetParent(Transform, false);
            effect.Play(Vector3.Zero);
            Effects.TrackEffect(effect, Tracking);
        }
        else Effects?.TriggerEffect(GlobalEffectId.CharacterPassiveBonusTrigger, this, Vector3.Zero, -1, Tracking);
    }
}
