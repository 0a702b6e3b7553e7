/*
 * Holds what a bot remembers between decisions: a general cool-down for spells, and the timers,
 * charges and estimates for each spell and hero.
 */
using Proto;

namespace Game.Battle;

public sealed partial class BotData
{
    public float SpellCoolDownTo;
    /// <summary>
    /// The entries are objects of a class, so changing one that was looked up changes the stored
    /// one. Indexing with an unknown key throws.
    /// </summary>
    public readonly Dictionary<NewSpellAsset, SpellInfo> SpellInfos = [];
    public readonly Dictionary<CharacterTypeId, HeroInfo> HeroInfos = [];

    public static void GetTargets(TargetingInfo info) { }

    public sealed class TargetingInfo
    {
        public bool includeFullHealthCharacters, useFrontMostHero;
    }

    public sealed class SpellInfo
    {
        public float CoolDownTo, FullyChargedAt;
        public bool loggedAsUnknown;
        public int Level;
        public float DamagePerTarget, HealPerTarget, ChargeGainPerTarget, ArmorPerTarget, NearDeathBonus, TimeSummoned;
    }

    public sealed class HeroInfo
    {
        public float SpecialTriggerTimer, SpecialCoolDownTimer, FuzzyTimer, NextTargetCheckTimer;
        public bool HasFuzzyTarget, WasCharged;
        public AimResult AimResult;
    }
}
