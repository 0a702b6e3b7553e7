/*
 * Builds a row for one requirement, with its text and a check or a lock; it is drawn once, so new
 * progress needs a new row.
 */
using Game.Floor;
using Proto.ClientStateSnapshot;
using Proto.GameData.Requirement;

namespace Game.Meta;

/// Something that comes first, and how much of it is done.
public sealed class RequirementSlotUI : Component
{
    public static RequirementSlotUI Create(Transform parent, Requirement requirement, RequirementProgressClient? progress)
    {
        var line = BuildingDetailModal.Row(parent, 64);
        var (text, key) = (BuildingDetailModal.LineIn(line, 26, 74, 16, 4, 0), LocalizationGlobals.GetRequirementText(requirement));
        // A count is added only while it tells something: 3 of 5 ends in (3/5), but a target of 1
        // or a requirement already met shows the plain text.
        if (progress is null or { Target: < 2 } or { Fulfilled: true }) text.SetLocalizationReference(key);
        else text.SetNonLocalizedText($"{key.GetLocalizedString()} (<color=#C43A2E>{progress.Progress}</color>/{progress.Target})");
        BuildingDetailModal.PictureIn(line, progress?.Fulfilled == true ? "Kit[check]" : "Kit[lock]", 40, 18);
        return line.Object.Add<RequirementSlotUI>();
    }
}
