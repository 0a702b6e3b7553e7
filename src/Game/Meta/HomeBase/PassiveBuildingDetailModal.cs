namespace Game.Meta;

/// A building that makes heroes better by being there.
public sealed class PassiveBuildingDetailModal : BuildingDetailModal
{
    private ProductContentArea _perksContentArea = null!;

    public static PassiveBuildingDetailModal Open() => UIModalService.Open<PassiveBuildingDetailModal>("HomeBase/PassiveBuildingDetailModal");

    private protected override float BodyHeight => 260;

    private protected override void BuildBody()
    {
        _heading.SetLocalizationReference(HomeBaseTexts.Gives);
        _perksContentArea = ProductContentArea.Create(Room("Perks", 190));
    }

    public override void Setup(HomeBaseServerRepository repository, HomeBaseBuilding homeBaseObject)
    {
        base.Setup(repository, homeBaseObject);
        _perksContentArea.Fill(PerksOf(_currentUpgrade), CardCollection.CardSettings);
    }
}
