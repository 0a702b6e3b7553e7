namespace Game.Battle;

public partial class Combat
{
    public string GetAllDefenderBookingsFor(SyncedObjectId sid) => List(booking => booking.DefenderSid == sid, booking => booking.AttackerSid);

    public string GetAllAttackerBookingsFor(SyncedObjectId sid) => List(booking => booking.AttackerSid == sid, booking => booking.DefenderSid);

    /// None for combinations that have no name of their own.
    public static Proto.PowerTags ToProtoPowerTags(PowerTags tags) => (Proto.PowerTags)Math.Max(0, Array.IndexOf(SchemaOrder, tags));
}
