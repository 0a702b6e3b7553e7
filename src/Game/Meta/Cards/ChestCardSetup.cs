using Proto;

namespace Game.Meta;

public sealed class ChestCardSetup(string chestId) : CardSetup
{
    private readonly string _chestId = chestId;

    /// Larger chests hold more.
    public override Rarity FrameRarity => Battle.Definitions.World.GetChestDef(_chestId)?.ChestVisual switch
    {
        ChestVisual.MediumRoyal or ChestVisual.MediumRegular or ChestVisual.MediumKeyCloth => Rarity.Rare,
        ChestVisual.LargeRoyal or ChestVisual.LargeRegular or ChestVisual.LargeKeyCloth => Rarity.Epic,
        _ => Rarity.Common,
    };

    public override Modal? OpenInspectModalInExamineMode()
    {
        var shown = PurchaseChestModal.Open().SetupChest(_chestId);
        shown.SetupCallback(LocalizationEntries.EMPTY, null);
        return shown;
    }

    public override bool Equals(object? other) => other is ChestCardSetup chest && chest._chestId == _chestId;
    public override int GetHashCode() => _chestId.GetHashCode();
}
