/*
 * Looks for conditions that can't come true. FindFaults reports requirements in which no condition
 * is set, and triggers for interactions outside Session.CountedInteractions. FindLost takes the
 * level references that Levels gathers from triggers, adverts and vouchers, and reports those for
 * which no mode has a place.
 */
using Google.Protobuf;
using Proto;
using Proto.GameData.Requirement;
using CampaignLevel = Proto.ShopOfferEngine.Types.CampaignLevel;
using PlacementRule = Proto.Ad.AdConfig.Types.PlacementRule;

namespace LocalBackend;

/// Whatever waits for something waits for what can happen.
internal sealed class ConditionRule : WorldRule
{
    /// <summary>
    /// The two kinds of interaction trigger are different messages, so both are reduced to place
    /// and type before one check can serve them.
    /// </summary>
    protected override IEnumerable<string> FindFaults(AuthoredWorld world) =>
    [
        .. from requirement in world.All<Requirement>()
           where requirement.Part.ConditionCase == Requirement.ConditionOneofCase.None
           select $"{requirement.Place} has no condition: it is never met.",
        .. from waiting in world.All<InteractionTrigger>().Select(static trigger => (trigger.Place, trigger.Part.Type))
               .Concat(world.All<TimesInteractedTrigger>().Select(static trigger => (trigger.Place, trigger.Part.Type)))
           where !Session.CountedInteractions.Contains(waiting.Type)
           select $"{waiting.Place} waits for {waiting.Type}, which nobody counts; expected {string.Join(" or ", Session.CountedInteractions)}.",
    ];

    /// <summary>
    /// An empty reference asks for no level and is left out. A single place in a single mode is
    /// enough to pass.
    /// </summary>
    protected override IEnumerable<string> FindLost(AuthoredWorld world) =>
        from asked in Levels(world)
        where asked.Level.Length > 0 && !world.Records.Modes.Any(mode => world.Records.PlacesOf(mode.Mode, asked.Level).Any())
        select $"{asked.Place} asks for a level that is on no map.";

    /// <summary>
    /// Adverts are walked twice, once for each reference, so one advert can be reported twice.
    /// Empty references come along and are dropped by FindLost. Vouchers are taken from Records, so
    /// their place is written here by hand.
    /// </summary>
    private static IEnumerable<(string Place, string Level)> Levels(AuthoredWorld world) =>
    [
        .. world.All<CampaignLevel>().Select(static trigger => (trigger.Place, trigger.Part.LevelRef)),
        .. world.All<PlacementRule>().Select(static advert => (advert.Place, advert.Part.UnlockedCampaignLevelRef)),
        .. world.All<PlacementRule>().Select(static advert => (advert.Place, advert.Part.LockedCampaignLevelRef)),
        .. from voucher in world.Records.Vouchers
           where voucher.Payouts.Filter is not null
           from level in new[] { voucher.Payouts.Filter.UnlockedCampaignLevelRef, voucher.Payouts.Filter.LockedCampaignLevelRef }
           select ($"content/world/backend/vouchers.json: {voucher.Code}", level),
    ];
}
