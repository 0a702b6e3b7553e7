/*
 * Ties a card to a chest id: examining it opens the purchase modal for that chest, and equality
 * and hash code both rest on the id, so they agree.
 */
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

public sealed class ChestCardSetup(string chestId) : CardSetup
{
    private readonly string _chestId = chestId;

    public override Modal? OpenInspectModalInExamineMode()
    {
        var shown = PurchaseChestModal.Open().SetupChest(_chestId);
        shown.SetupCallback(LocalizationEntries.EMPTY, null);
        return shown;
    }

    public override bool Equals(object? other) => other is ChestCardSetup chest && chest._chestId == _chestId;
    public override int GetHashCode() => _chestId.GetHashCode();
}
