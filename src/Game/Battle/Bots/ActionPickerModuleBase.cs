using Proto.Config;

namespace Game.Battle;

/// One part of a bot's thinking. `Tick` comes every step, `Cycle` whenever the bot has decided.
public abstract partial class ActionPickerModuleBase(string id)
{
    private readonly string _id = id;

    public virtual string Id => _id;
    public virtual void Tick() { }
    public virtual void Cycle() { }

    public virtual IReadOnlyList<ActionPickerModuleBase> GetSubModules() => [];

    /// Each before its own parts.
    public IEnumerable<ActionPickerModuleBase> GetNestedSubModules() => GetSubModules().SelectMany(static module => module.GetThisAndNestedSubModules());
    public IEnumerable<ActionPickerModuleBase> GetThisAndNestedSubModules() => GetNestedSubModules().Prepend(this);
}

/// A part that only bots of some skill have, or those whose personality names it.
public abstract class ActionPickerExtensionModuleBase(BotExtensionModule moduleId) : ActionPickerModuleBase("")
{
    public readonly BotExtensionModule ModuleId = moduleId;
    protected bool _isEnabled;

    public override string Id => ModuleId.ToString();
    public abstract float MinSkillLevel { get; }
    public abstract float MaxSkillLevel { get; }        // 0 and below: no limit

    public virtual void Initialize(BotGameplayPersonality personality) =>
        _isEnabled = personality.IncludedExtensionModules.Contains(ModuleId)
            || !personality.ExcludedExtensionModules.Contains(ModuleId) && IsSkilled(personality.SkillLevel, MinSkillLevel, MaxSkillLevel);

    public static bool IsSkilled(float skill, float min, float max) => skill >= min && (max <= 0 || skill <= max);
}
