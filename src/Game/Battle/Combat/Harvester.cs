/*
 * Gathers harvests from hits and pays them out as powers. ReadyHarvest caps the damage, chooses
 * receivers by the harvest's rule and adds to a waiting power for each; ExecuteHarvests empties
 * that store and sends every power by projectile, or resolves it at once. Hits readied before the
 * same payout are merged where their keys match. The damage counted for each cluster outlasts the
 * payout, so that a cap holds across all hits of one attack.
 */
using static Game.Battle.Combat;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Gathers what hits bring in, and hands it to the receivers: by projectile, or at once.
public sealed class Harvester(Harvester.HarvesterConfig config)
{
    public delegate void ProjectileStart(SyncedObjectId sourceId, out CharacterGo? startCharacter, out Vector2 startPosition);

    public sealed class HarvesterConfig
    {
        public float GameplayLevel;
        /// <summary>
        /// Also the receiver for harvests that go to Self; when null, those bring nothing.
        /// </summary>
        public CharacterGo? HarvesterCharacter;
        public MagicInstanceGo? HarvesterSpell;
        public required LevelGo LevelGo;
        public bool UseProjectiles;
        public required Func<CharacterGo?, SyncedObjectId> ProjectileSourceFn;
        public required ProjectileStart ProjectileStartPosFn;
    }

    /// One hit.
    public readonly record struct HarvestParcel(PowerDef PowerDef, CharacterGo HarvestTarget, float DamageAmount, PowerTags PowerTags, uint PowerClusterTicket);

    /// <summary>
    /// Harvests that agree in all four parts are added up in one power, and so arrive as one
    /// projectile or one heal.
    /// </summary>
    private readonly record struct HarvestResolutionKey(SyncedObjectId ProjectileSourceGo, SyncedObjectId HarvestReceiver,
        HarvestReceiverDef HarvestReceiverDef, PowerTags PowerTags);

    /// <summary>
    /// Older totals are dropped when a new ticket comes: at ticket 25 those up to 14 go, and 15
    /// stays.
    /// </summary>
    private const uint RememberedClusters = 10;
    private const float ClosestProjectile = 0.1f;       // world units

    private readonly HarvesterConfig _config = config;
    private readonly Dictionary<uint, float> _totalDamageConverted = [];        // by cluster
    private readonly Dictionary<HarvestResolutionKey, PowerDef> _harvestResolutions = [];
    private readonly List<uint> _dmgTotalRemovalList = [];

    public void ReadyHarvest(in HarvestParcel parcel, CharacterGo? closestReceiver, List<CharacterGo> allReceivers)
    {
        var harvest = parcel.PowerDef.Harvest!;
        float amount = Cap(parcel);
        // A hit with nothing left under the cap brings nothing, not even the harvest's fixed
        // amount.
        if (amount <= 0) return;

        switch (harvest.Receiver)
        {
            case HarvesterDef.ReceiverType.Nearest:
                ReadyHarvestSingle(parcel, amount, closestReceiver);
                break;
            case HarvesterDef.ReceiverType.Random:
                if (allReceivers.Count > 0) ReadyHarvestSingle(parcel, amount, allReceivers[Dice.Range(0, allReceivers.Count)]);
                break;
            case HarvesterDef.ReceiverType.Self:
                ReadyHarvestSingle(parcel, amount, _config.HarvesterCharacter);
                break;
            case HarvesterDef.ReceiverType.All:
                // Split evenly, 90 among three gives 30 each; otherwise each gets the full 90. The
                // share of a receiver that takes none of the product isn't passed on. With no
                // receivers the loop doesn't run, so the division by zero has no effect.
                if (harvest.ReceiverSplit == HarvesterDef.ReceiverSplitType.EvenSplit) amount /= allReceivers.Count;
                foreach (var receiver in allReceivers) ReadyHarvestSingle(parcel, amount, receiver);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(harvest.Receiver), harvest.Receiver, null);
        }
    }

    /// What the attack may still convert of the damage.
    private float Cap(in HarvestParcel parcel)
    {
        // Without a cluster there is nothing to add up over, and an authored cap of 0 or less
        // means no limit.
        if (parcel.PowerClusterTicket == NO_POWER_CLUSTER || parcel.PowerDef.Harvest!.ConvertedDamageCap <= 0) return parcel.DamageAmount;

        // Collected first and removed afterwards, so that the dictionary doesn't change while its
        // keys are being read.
        foreach (uint cluster in _totalDamageConverted.Keys)
            if (cluster + RememberedClusters < parcel.PowerClusterTicket) _dmgTotalRemovalList.Add(cluster);
        foreach (uint cluster in _dmgTotalRemovalList) _totalDamageConverted.Remove(cluster);
        _dmgTotalRemovalList.Clear();

        // The total also counts damage beyond the cap. With a cap of 100, three hits of 60 give
        // 60, then 60 - 20 = 40, then 60 - 80 = -20, which ReadyHarvest drops.
        float total = _totalDamageConverted.GetValueOrDefault(parcel.PowerClusterTicket) + parcel.DamageAmount;
        _totalDamageConverted[parcel.PowerClusterTicket] = total;
        return parcel.DamageAmount - MathF.Max(0, total - CalculateScaledHarvestConvertedDamageCap(parcel.PowerDef, _config.GameplayLevel, 1));
    }

    /// Nothing for who takes none of it.
    public void ReadyHarvestSingle(in HarvestParcel parcel, float amount, CharacterGo? receiver)
    {
        if (receiver is null
            || (parcel.PowerDef.Harvest!.ForcedReceiverDef ?? FindReceiverDef(receiver, parcel.PowerDef.Harvest.Product)) is not { } receiverDef)
            return;

        var key = new HarvestResolutionKey(_config.ProjectileSourceFn(parcel.HarvestTarget), receiver.SyncedObjectId, receiverDef, parcel.PowerTags);
        // A new PowerDef for each key, so that adding to it leaves the authored power alone.
        if (!_harvestResolutions.TryGetValue(key, out var power)) _harvestResolutions.Add(key, power = new PowerDef());
        AddHarvestToPower(power, parcel.PowerDef.Harvest, amount);
    }

    private static HarvestReceiverDef? FindReceiverDef(CharacterGo receiver, HarvestReceiverDef.HarvestResourceType product)
    {
        // The first match wins, so an entry for Anything hides those after it.
        foreach (var def in receiver.Def.HarvestReceivers ?? [])
            if (def.Product == HarvestReceiverDef.HarvestResourceType.Anything || def.Product == product) return def;
        return null;
    }

    /// <summary>
    /// Fixed amount 5, fraction 0.2 and amount 50 give 15. The fixed part is added in full at each
    /// call, even when the damage was split. The sum goes into the direct fields, and
    /// CalculateFinalHealing adds direct healing without level or critical.
    /// </summary>
    public static void AddHarvestToPower(PowerDef power, HarvesterDef harvesterDef, float amount)
    {
        float product = harvesterDef.FixedAmount + harvesterDef.DamageConversionFraction * amount;
        switch (harvesterDef.Product)
        {
            case HarvestReceiverDef.HarvestResourceType.Hitpoints: power.DirectHealing += product; break;
            case HarvestReceiverDef.HarvestResourceType.Charge: power.DirectChargeGain += product; break;
            default: throw new ArgumentOutOfRangeException(nameof(harvesterDef.Product), harvesterDef.Product, null);
        }
    }

    public void ExecuteHarvests()
    {
        if (_harvestResolutions.Count == 0) return;
        var resolutions = _harvestResolutions.ToArray();        // a harvest may bring the next
        // Emptied before anything is sent, so that harvests readied meanwhile are kept for a later
        // payout and these aren't paid twice.
        _harvestResolutions.Clear();
        // Looked up again by id, since a receiver may have died or left since the hit. Its harvest
        // is then lost.
        foreach (var (key, power) in resolutions)
            if (_config.LevelGo.FindSyncedObjectWithId<CharacterGo>(key.HarvestReceiver) is { } receiver && receiver.IsActiveAndNotDead())
                Send(key, power, receiver);
    }

    private void Send(in HarvestResolutionKey key, PowerDef power, CharacterGo receiver)
    {
        var tags = key.PowerTags | PowerTags.Harvested;
        // When no projectile flies, the power is resolved on the spot.
        if (_config.UseProjectiles && Fly(key, power, receiver, tags)) return;
        _config.LevelGo.ServerLevelScene!.Combat.ResolvePower(new ResolvePowerParcel(PowerEffects.Everything)
        {
            Target = receiver, Power = power, PowerTags = tags, Attacker = _config.HarvesterCharacter, AttackerSpell = _config.HarvesterSpell,
            AttackerLevel = _config.GameplayLevel, AttackerStarRank = 1,
        });
    }

    /// False for those who are there already, and without a projectile.
    private bool Fly(in HarvestResolutionKey key, PowerDef power, CharacterGo receiver, PowerTags tags)
    {
        _config.ProjectileStartPosFn(key.ProjectileSourceGo, out var startCharacter, out var start);
        if ((start - receiver.Position).SqrLength <= ClosestProjectile * ClosestProjectile) return false;

        var (projectiles, id) = (_config.LevelGo.Projectiles, GetProjectileId(receiver, key.HarvestReceiverDef));
        var shot = new Shot(id, _config.HarvesterCharacter) { PowerDef = power, TagsToPassAlong = tags, FireInstantly = true };
        // Without a character to start from, the projectile needs a position and the altitude
        // there.
        uint ticket = startCharacter is not null
            ? projectiles.CreateProjectile(startCharacter, Vector2.Zero, receiver, shot)
            : projectiles.CreateProjectile(start, _config.LevelGo.ResolveWorldPosToAltitude(start), Vector2.Zero, receiver, shot);
        // Ticket 0 means that no projectile was made; Send then resolves the power itself, and the
        // harvest isn't lost.
        return ticket != 0;
    }

    /// <summary>
    /// The spell's projectile needs both an index of 0 or more and a harvesting spell. Otherwise
    /// the receiver's character type supplies it.
    /// </summary>
    public string GetProjectileId(CharacterGo receiver, HarvestReceiverDef receiverDef) =>
        receiverDef.SpellProjectileIndex >= 0 && _config.HarvesterSpell is { } spell
            ? NewCharacterAssets.GenerateProjectileId(spell.SpellDef.Id, receiverDef.SpellProjectileIndex)
            : NewCharacterAssets.GenerateProjectileId(receiver.Def.CharTypeId, receiverDef.ProjectileIndex);
}
