/*
 * Offers to clear an obstacle by paid work. BuildFacts and BuildFoot make the label and the
 * button, which Setup then fills with the time, the price and what the work yields.
 */
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// For what goes away by work: how long that takes, and what it costs.
public sealed class UIObstacleCleanOverlay : ObstacleOverlay
{
    private LocalizedTextLabel _durationText = null!;
    private CurrencyPaymentButton _obstacleCleanButton = null!;

    private protected override void BuildFacts(UiRect row)
    {
        _durationText = GameKit.Print(row, 36);
        _durationText.Wraps = false;
    }

    private protected override void BuildFoot()
    {
        _obstacleCleanButton = CurrencyPaymentButton.Create(_foot, "go", 40);
        _obstacleCleanButton.Rect.Fill();
        _obstacleCleanButton.ButtonText.SetLocalizationReference(LocalizationEntries.UI_REMOVE);
    }

    public void Setup(HomeBaseServerRepository repository, HomeBaseBuilding building, Action onClose)
    {
        // No work at this level, or a level past the last: nothing is filled in, and Show is not
        // called.
        if (building.Config?.Upgrades.ElementAtOrDefault(building.LocalData.UpgradeLevel)?.CostAndTime is not { } work) return;
        _durationText.SetNonLocalizedText($"<sprite=clock> {HomeBaseTexts.TimeOf(work.Duration)}");
        _obstacleCleanButton.Setup(work.Cost + work.InputResources, false);
        // Set anew each time, so that the button cleans the building shown now and not an earlier
        // one.
        _obstacleCleanButton.OnPurchase = _ => repository.CleanCityElement(building, onClose);
        Show(building, work.OutputResources);
    }
}
