using Google.Protobuf;
using Proto;
using Proto.GameData.Requirement;

namespace LocalBackend;

/// Whatever waits for something waits for what can happen.
internal sealed class ConditionRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world) =>
    [
        .. from requirement in world.All<Requirement>()
           where requirement.Part.ConditionCase == Requirement.ConditionOneofCase.None
           select $"{requirement.Place} has no condition: it is never met.",
        .. from waiting in world.All<InteractionTrigger>().Select(static trigger => (trigger.Place, trigger.Part.Type))
               .Concat(world.All<TimesInteractedTrigger>().Select(static trigger => (trigger.Place, trigger.Part.Type)))
           where !Session.CountedInteractions.Contains(waiting.Type)
           select $"{waiting.Place} waits for {waiting.Type}, which nobody counts; expected {string.Join(" or ", Session.CountedInteractions)}.",
        .. from voucher in world.Records.Vouchers
           where voucher.Payouts.Filter is { } filter && Vouchers.AsksForMore(filter)
           select $"content/world/backend/vouchers.json: {voucher.Code} asks for what is not counted here, and pays nobody: {voucher.Payouts.Filter}",
    ];
}
