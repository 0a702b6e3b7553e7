using Proto.Config;

namespace Game.Battle;

/// What a bot may do next: nothing, a hero's special ability, or a spell.
public readonly partial record struct BotAction
{
    public enum ActionType { None, HeroSpecialAbility, CastSpell }

    public static readonly BotAction None = default;
    public ActionType Type { get; init; }
    public bool IsNone => Type == ActionType.None;
}

/// Chooses what a bot does.
public sealed partial class BotActionPicker(BotGameplayPersonality personality, BotGameplay? config, PlayerGo player)
{
    private readonly BotGameplayPersonality _personality = personality;
    private readonly BotGameplay? _config = config;
    private readonly PlayerGo _player = player;

    public void SetGameProperties(Rect visibleRect, bool spellsAllowed, bool specialsAllowed) { }
    public void Tick() { }
    public BotAction GetBotAction() => BotAction.None;
}

/// What a bot remembers.
public sealed partial class BotData;
