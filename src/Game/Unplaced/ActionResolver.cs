/*
 * Picks a bot's action by resolving each source separately and leaving the choice among the scored
 * ones to ChooseBestBotAction.
 */
namespace Game.Battle;

public sealed partial class ActionResolver
{
    /// The best of several.
    public BotAction ResolveToBotAction(IEnumerable<ActionSource> sources, PlayerGo player, ActionTargetHierarchy targetHierarchy, Rect visibleRect,
        ActionCustomRules customRules, ActionScoreResults scores)
    {
        // The caller's object is reused, so older results must go before new ones are added.
        scores.Reset();
        // A source counts only with a real action and a total above zero; exactly 0 is dropped.
        foreach (var source in sources)
            if (Resolve(new Context(source, targetHierarchy, visibleRect, player, customRules), out var score) is { IsNone: false } action
                && score.TotalScore > 0)
                scores.Add(source, score, action);
        return ChooseBestBotAction(scores, player);
    }
}
