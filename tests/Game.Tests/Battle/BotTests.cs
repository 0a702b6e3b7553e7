using Game.Battle.Definitions;
using Proto;
using Proto.Config;
using static Proto.Config.BotGameplayPersonalityTemplates.Types;
using Override = Proto.Config.BotGameplayPersonality.Types.AimAssistOverride;
using Selection = Proto.AimAssistDef.Types.TargetSelectionType;

public class BotTests
{
    private static BotGameplay Config(params string[] templates) => new()
    {
        PersonalityTemplates = new() { Templates = { templates.Select((id, i) => new Template { Id = id, BasePersonality = new() { SkillLevel = (i + 1) / 10f } }) } },
    };

    [Theory]
    [InlineData("duelist", "duelist", 0.2f)]
    [InlineData("nobody", "cc_noob", 0.1f)]
    [InlineData(null, "cc_noob", 0.1f)]
    public void A_bot_plays_by_its_template_or_the_fallback(string? wanted, string chosen, float skill)
    {
        var config = Config("cc_noob", "duelist", "duelist");
        var personality = BotPersonalities.Create(wanted is null ? null : new TemplateRefDef { TemplateId = wanted }, config, out string id);
        Assert.Equal((chosen, skill), (id, personality.SkillLevel));
        personality.SkillLevel = 1;
        Assert.Equal(skill, BotPersonalities.Find(chosen, config)!.BasePersonality.SkillLevel);
    }

    [Fact]
    public void Without_any_template_a_bot_still_plays()
    {
        var personality = BotPersonalities.Create(new TemplateRefDef { TemplateId = "nobody" }, null, out string id);
        Assert.Equal(("", 0.5f, 1f), (id, personality.SkillLevel, personality.ScoreModifiers.DamageScoreMultiplier));
    }

    [Fact]
    public void Of_two_overrides_for_one_spell_the_first_counts()
    {
        var aims = new BotAimAssists(new BotGameplayPersonality { AimAssistOverrides =
        {
            new Override { SpellId = SpellTypeId.Fireball, AimAssists = { new Proto.AimAssistDef { Selection = Selection.MaximizeTargetCount } } },
            new Override { SpellId = SpellTypeId.Fireball, AimAssists = { new Proto.AimAssistDef { Selection = Selection.Self } } },
            new Override { OverridePattern = new() { AppliesToSpells = true } },
            new Override { OverridePattern = new() { AppliesToSpells = true } },
        } });
        Assert.Equal(Game.Battle.Definitions.AimAssistDef.TargetSelectionType.MaximizeTargetCount, Assert.Single(aims.Spells[SpellTypeId.Fireball]).Selection);
        Assert.Single(aims.Patterns);
    }
}
