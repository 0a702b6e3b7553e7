namespace Game.Battle;

/// Whether others can stand on a character, and on which stack it stands itself.
public sealed class ScaffoldComponent(CharacterGo character, ScaffoldDef? def) : CharacterComponentBase(character)
{
    private readonly ScaffoldDef? _def = def;
    private ScaffoldStack? _actingAsScaffoldInStack, _standingOnScaffoldStack;

    public bool CanActAsScaffold => _def is not null;
    public bool ActingAsScaffold => _actingAsScaffoldInStack is not null;
    public ScaffoldStack? ActingAsScaffoldInStack => _actingAsScaffoldInStack;
    public bool StandingOnScaffoldStack => _standingOnScaffoldStack is { IsStanding: true };

    /// Levels that it adds to its stack.
    public int Height => _def?.Height ?? 0;

    public void SetStackActingAsScaffoldIn(ScaffoldStack? stack) => _actingAsScaffoldInStack = stack;
    public void SetStackStandingOn(ScaffoldStack? stack) => _standingOnScaffoldStack = stack;

    public ScaffoldStack? GetScaffoldStackStandingOn(bool mustStillBeStanding) =>
        mustStillBeStanding && !StandingOnScaffoldStack ? null : _standingOnScaffoldStack;
}
