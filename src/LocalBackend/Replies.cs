using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.Player;
using Proto.Player.Progress;
using static Proto.ClientStateSnapshot.SnapshotUpdate;

namespace LocalBackend;

/// What replies tell of the documents: whole parts, those that have changed since the client last heard of them. `describe` makes all parts as clients see
/// them.
internal sealed class Replies(Session session, Clans clans, Func<SnapshotUpdate> describe) : Chapter(session)
{
    public static readonly int[] CityParts = [HomeBaseFieldNumber, HomeBaseMetadataFieldNumber, InventoryFieldNumber];
    private static readonly FieldDescriptor[] Parts = [.. SnapshotUpdate.Descriptor.Fields.InDeclarationOrder()
        .Where(field => field.FieldType == FieldType.Message && !field.IsRepeated)];

    private SnapshotUpdate _shown = new();      // what the client holds

    /// What it will hold after this reply.
    public SnapshotUpdate Showing { get; private set; } = new();

    /// What a call that fails would have shown, clients don't hold.
    public void Begin()
    {
        Showing = new();
        foreach (var part in Parts)
            if (part.Accessor.GetValue(_shown) is { } shown) part.Accessor.SetValue(Showing, shown);
    }

    public void Keep() => _shown = Showing;

    /// A client that logs in knows nothing, also when one has before.
    public void Forget() => (_shown, Showing) = (new(), new());

    /// For replies that carry an update somewhere else than in a field of their own. `always` are parts that go along unchanged.
    public SnapshotUpdate Changes(params ReadOnlySpan<int> always)
    {
        var (all, update) = (describe(), new SnapshotUpdate());
        foreach (var part in Parts)
            if (part.Accessor.GetValue(all) is IMessage now && (always.Contains(part.FieldNumber) || !now.Equals(part.Accessor.GetValue(_shown))))
                part.Accessor.SetValue(update, now);

        // Some parts are read together, and progress alone is not noticed.
        if (update.HomeBase is not null || update.HomeBaseMetadata is not null)
            foreach (var part in Parts.Where(part => CityParts.Contains(part.FieldNumber))) part.Accessor.SetValue(update, part.Accessor.GetValue(all));
        if (update.Progress is not null && update.ActiveGameModes is null) update.Inventory = Inventory;
        if (update.ShopInventory is not null) update.Inventory = Inventory;

        foreach (var part in Parts)
            if (part.Accessor.GetValue(update) is { } sent) part.Accessor.SetValue(Showing, sent);
        update.SubsystemRefreshTimes.Add(all.SubsystemRefreshTimes);
        return update;
    }

    /// Fills what the operation left to it. Refused players get the truth too: some screens have already shown success.
    public void Complete(IMessage reply, Refusal? refusal)
    {
        foreach (var field in reply.Descriptor.Fields.InDeclarationOrder())
        {
            if (field.IsRepeated || field.FieldType is not (FieldType.Message or FieldType.Enum)) continue;
            if (refusal is not null && field.FieldType == FieldType.Enum && field.EnumType.ClrType == typeof(Error))
                field.Accessor.SetValue(reply, refusal.Error);
            if (field.FieldType == FieldType.Enum || field.Accessor.GetValue(reply) is not null) continue;

            var type = field.MessageType;
            if (type == ResponseError.Descriptor && refusal is not null)
                field.Accessor.SetValue(reply, new ResponseError { Error = refusal.Error, DevError = refusal.Message });
            else if (type == Inventory.Descriptor) field.Accessor.SetValue(reply, Showing.Inventory = Inventory);
            else if (type == GameProgress.Descriptor) field.Accessor.SetValue(reply, Showing.Progress = Progress);
            else if (type == PlayerClanInfo.Descriptor) field.Accessor.SetValue(reply, Showing.PlayerClanInfo = clans.DescribeOwn());
            else if (type == SnapshotUpdate.Descriptor && refusal is null) field.Accessor.SetValue(reply, Changes());
        }
    }
}
