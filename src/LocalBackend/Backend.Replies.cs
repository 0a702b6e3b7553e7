using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.Orrish;
using Proto.Player;
using Proto.Player.Progress;
using static Proto.ClientStateSnapshot.SnapshotUpdate;

namespace LocalBackend;

/// What replies tell of the documents: whole parts, those that have changed since the client last heard of them.
public sealed partial class Backend
{
    private static readonly FieldDescriptor[] Parts = [.. SnapshotUpdate.Descriptor.Fields.InDeclarationOrder().Where(field => field.FieldType == FieldType.Message && !field.IsRepeated)];
    private static readonly int[] CityParts = [HomeBaseFieldNumber, HomeBaseMetadataFieldNumber, InventoryFieldNumber];

    // What the client holds, and what it will hold after this reply.
    private SnapshotUpdate _shown = new(), _showing = new();

    /// All parts as clients see them; some are stored, the rest is made from them.
    private SnapshotUpdate View() => new()
    {
        Inventory = Inventory, Progress = Progress, PlayerClanInfo = DescribeOwnClan(), LoadoutInfo = State.LoadoutInfo, ModifierInfo = State.ModifierInfo, HomeBase = State.HomeBase,
        AppConfiguration = _world.AppConfiguration, ActiveGameModes = DescribeModes(), HomeBaseMetadata = DescribeCities(), ActiveDailySpin = DescribeWheel(), ShopInventory = DescribeShop(), AdBanners = new() { AdBanners_ = { Banners() } },
    };

    /// For replies that carry an update somewhere else than in a field of their own. `always` are parts that go along unchanged.
    private SnapshotUpdate Changes(params ReadOnlySpan<int> always)
    {
        Finish();
        var (view, update) = (View(), new SnapshotUpdate());
        foreach (var part in Parts)
            if (part.Accessor.GetValue(view) is IMessage now && (always.Contains(part.FieldNumber) || !now.Equals(part.Accessor.GetValue(_shown)))) part.Accessor.SetValue(update, now);

        // Some parts are read together, and progress alone is not noticed.
        if (update.HomeBase is not null || update.HomeBaseMetadata is not null)
            foreach (var part in Parts.Where(part => CityParts.Contains(part.FieldNumber))) part.Accessor.SetValue(update, part.Accessor.GetValue(view));
        if (update.Progress is not null && update.ActiveGameModes is null) update.Inventory = Inventory;
        if (update.ShopInventory is not null) update.Inventory = Inventory;

        foreach (var part in Parts)
            if (part.Accessor.GetValue(update) is { } sent) part.Accessor.SetValue(_showing, sent);
        update.SubsystemRefreshTimes.Add(RefreshTimes());
        return update;
    }

    /// Fills what the operation left to it. Refused players get the truth too: some screens have already shown success.
    private void Complete(IMessage reply, Refusal? refusal)
    {
        Finish();
        foreach (var field in reply.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.IsRepeated || field.FieldType is not (FieldType.Message or FieldType.Enum)) continue;
            if (refusal is not null && field.FieldType == FieldType.Enum && field.EnumType.ClrType == typeof(Error)) field.Accessor.SetValue(reply, refusal.Error);
            if (field.FieldType == FieldType.Enum || field.Accessor.GetValue(reply) is not null) continue;

            var type = field.MessageType;
            if (type == ResponseError.Descriptor && refusal is not null) field.Accessor.SetValue(reply, new ResponseError { Error = refusal.Error, DevError = refusal.Message });
            else if (type == Inventory.Descriptor) field.Accessor.SetValue(reply, _showing.Inventory = Inventory);
            else if (type == GameProgress.Descriptor) field.Accessor.SetValue(reply, _showing.Progress = Progress);
            else if (type == PlayerClanInfo.Descriptor) field.Accessor.SetValue(reply, _showing.PlayerClanInfo = DescribeOwnClan());
            else if (type == SnapshotUpdate.Descriptor && refusal is null) field.Accessor.SetValue(reply, Changes());
        }
    }
}
