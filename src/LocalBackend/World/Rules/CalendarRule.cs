/*
 * Checks what is bound to dates against the rest of the world's data. FindFaults groups the
 * entries of each season pass by id and reports ids used twice. FindLost joins themed weeks to the
 * banners they name, and modifiers to either a week or a span of days.
 */
using Proto;
using Proto.GameData.SeasonPass;

namespace LocalBackend;

/// What comes when: themed weeks, days on which something goes better, season passes.
internal sealed class CalendarRule : WorldRule
{
    protected override IEnumerable<string> FindFaults(AuthoredWorld world) =>
        from pass in world.All<SeasonPass>()
        from same in pass.Part.Entries.GroupBy(static entry => entry.Id)
        where same.Count() > 1
        select $"{pass.Place} entries has the id {same.Key} more than once: only one of them can be collected.";

    protected override IEnumerable<string> FindLost(AuthoredWorld world)
    {
        var weeks = world.Records.ThemedWeeks;
        // Comparing with true also covers a world without the banner section: the result is then
        // null, and each week is reported.
        foreach (var (i, week) in weeks.Index())
            if (world.World.AdBanners?.AdBanners_.Any(banner => banner.Id == week.Banner && banner.IsSchedulable) != true)
                yield return $"content/world/backend/themed_weeks.json: [{i}].banner \"{week.Banner}\" is no schedulable banner of ad_banners.json.";
        foreach (var (i, dated) in world.Records.Modifiers.Index())
        {
            string at = $"content/world/backend/modifiers.json: [{i}]";
            // A modifier that names a week needs just that week; its days aren't looked at. One
            // without a week needs both days, so 12-24 with an empty end is reported.
            if (dated.Week.Length > 0
                ? !weeks.Any(week => week.Banner == dated.Week) : dated.From.Length == 0 || dated.Until.Length == 0)
                yield return $"{at} is for \"{dated.Week}{dated.From}\" to \"{dated.Until}\"; expected a week of themed_weeks.json, or days such as 12-24 to 12-26.";
        }
    }
}
