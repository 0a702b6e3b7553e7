using Proto.Config;
using BotTemplate = Proto.Config.BotGameplayPersonalityTemplates.Types.Template;
using TemplateRefDef = Proto.Config.BotGameplayPersonalityTemplates.Types.TemplateRefDef;

namespace Game.Battle;

/// Makes the personality that a bot plays with, out of the templates of the game's configuration.
public static class BotPersonalities
{
    public const string FallbackTemplate = "cc_noob", AutoplayTemplate = "placement_prototype";

    /// A copy of its own, a little more or less skilled than the template. `templateId` is empty where there is no template at all.
    public static BotGameplayPersonality Create(TemplateRefDef? reference, BotGameplay? config, out string templateId)
    {
        var template = reference?.TemplateDef ?? Find(reference?.TemplateId, config) ?? Find(FallbackTemplate, config);
        if (template is null)
            Log.Bot?.Error($"There is neither a bot template \"{reference?.TemplateId}\" nor \"{FallbackTemplate}\": the bot plays with defaults.");
        templateId = template?.Id ?? "";

        var personality = template?.BasePersonality?.Clone() ?? Default();
        personality.ScoreModifiers ??= EvenScores();
        float error = template?.SkillLevelError ?? 0;
        personality.SkillLevel = Maths.Clamp01(personality.SkillLevel + (Dice.Range(-error, error) + Dice.Range(-error, error)) / 2);
        return personality;
    }

    /// The first of this name.
    public static BotTemplate? Find(string? id, BotGameplay? config) =>
        string.IsNullOrEmpty(id) ? null : config?.PersonalityTemplates?.Templates.FirstOrDefault(template => template.Id == id);

    /// Negative numbers leave the choice to the calibration.
    private static BotGameplayPersonality Default() => new()
    {
        SkillLevel = 0.5f, MinPostActionCooldown = -1, MaxPostActionCooldown = -1, MinActionReadyWarmup = -1, MaxActionReadyWarmup = -1,
        SpellScoreMultiplierPerHierarchyLevel = -1,
    };

    private static BotGameplayPersonality.Types.BotActionScoreModification EvenScores() => new()
    {
        DamageScoreMultiplier = 1, HealingScoreMultiplier = 1, OffensiveSideEffectScoreMultiplier = 1, DefensiveSideEffectScoreMultiplier = 1,
        PositioningScoreMultiplier = 1,
    };
}
