/*
 * Gives Query readable steps, each of which passes a ready-made filter to Accept or Reject and
 * returns the result, so that they can be chained, as in query.Living().NotProtected().
 */
namespace Game.Battle;

/// What searches for characters most often ask for.
public static partial class QueryRecipes
{
    /// <summary>
    /// One instance of each filter serves all the queries that use it, so changing a filter's
    /// fields at run time would reach every one of them.
    /// </summary>
    public static readonly BinaryFilter
        FilterAlive = new() { Alive = true },
        FilterActive = new() { Active = true },
        FilterNonePriority = new() { NonePriority = true },
        FilterProtected = new() { SideEffectMask = CombatMaths.SideEffectId.Protected },
        FilterUntargetable = new() { SideEffectMask = CombatMaths.SideEffectId.Untargetable },
        FilterActingAsScaffold = new() { ActingAsScaffold = true },
        FilterBoss = new() { Boss = true };

    public static Query Living(this Query query) => query.Accept(FilterAlive);
    public static Query Active(this Query query) => query.Accept(FilterActive);
    public static Query NotProtected(this Query query) => query.Reject(FilterProtected);
    /// <summary>
    /// Rejects on two grounds: the untargetable side effect and the none priority.
    /// </summary>
    public static Query NotUntargetable(this Query query) => query.Reject(FilterUntargetable).Reject(FilterNonePriority);
    public static Query NotActingAsScaffold(this Query query) => query.Reject(FilterActingAsScaffold);
    public static Query IsBoss(this Query query) => query.Accept(FilterBoss);
}
