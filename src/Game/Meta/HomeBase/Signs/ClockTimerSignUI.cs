/*
 * Hangs a clock over a building while its city element has work to finish. Prepare gives the
 * template's ClockTimer the element's timer and a text for its state, which ActionOf picks, and
 * then shows it.
 */
using Game.Floor;
using Proto.Player.PlayerHomeBase;

namespace Game.Meta;

/// How long the work goes on. A touch offers to end it now.
public sealed class ClockTimerSignUI : BuildingSignUI
{
    private protected override AssetReference TemplateFor(HomeBaseBuilding building, HomeBaseServerRepository repository) => HomeBaseConfig.ClockTimerTemplate;

    /// <summary>
    /// The base Prepare is not called, so its touch listener and its bobbing drop are not set up
    /// here.
    /// </summary>
    private protected override void Prepare(UiRect sign, HomeBaseBuilding building, HomeBaseServerRepository repository)
    {
        if (sign.Object.GetInChildren<ClockTimer>() is not { } clock) return;
        clock.SetupWithDurationTimerRef(repository.GetCityElement(building)?.Timer, building.DescribeWait(ActionOf(building.LocalData.State)), null);
        clock.AutoHideAfterFinnish = true;
        clock.Show(true, null);
    }

    /// <summary>
    /// A state without such work gives null, and DescribeWait must cope with that.
    /// </summary>
    public static LocalizedKey? ActionOf(CityElementState state) => state switch
    {
        CityElementState.Constructing => LocalizationEntries.UI_CONSTRUCTION_IN_PROGRESS,
        CityElementState.Upgrading => LocalizationEntries.UI_UPGRADE_IN_PROGRESS,
        CityElementState.Cleaning => LocalizationEntries.UI_REMOVE_IN_PROGRESS,
        _ => null,
    };
}
