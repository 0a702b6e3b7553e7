/*
 * Adds shorthands to queries that exclude characters by a prebuilt filter.
 */
namespace Game.Battle;

public static partial class QueryRecipes
{
    /// <summary>
    /// Shared by the queries that use them, so they must not be modified after creation.
    /// </summary>
    public static readonly BinaryFilter FilterOnTargetPriority = new() { OnTargetPriority = true }, FilterBookedToDie = new() { BookedToDie = true };

    public static Query NotOnTargetPriority(this Query query) => query.Reject(FilterOnTargetPriority);

    public static Query NotBookedToDie(this Query query) => query.Reject(FilterBookedToDie);
}
