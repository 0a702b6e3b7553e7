using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Turns dealt damage into charge or hitpoints of the attacker's side.
public sealed class HarvesterDef
{
    public enum ReceiverType { Nearest, Random, Self, All }
    public enum ReceiverSplitType { EvenSplit, Duplicate }

    public float FixedAmount, DamageConversionFraction;
    public float ConvertedDamageCap;                    // for one attack; 0 for none
    public ReceiverType Receiver;
    public ReceiverSplitType ReceiverSplit;
    public TeamId ReceiverTeamMask = TeamId.Everyone;
    public HarvestReceiverDef.HarvestResourceType Product;
    public HarvestReceiverDef? ForcedReceiverDef;

    public bool IsEnabled => Product != HarvestReceiverDef.HarvestResourceType.Anything;
}
