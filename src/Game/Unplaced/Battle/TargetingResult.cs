namespace Game.Battle;

/// What a search of targets came to: characters, or a place and a direction.
public sealed class TargetingResult
{
    private readonly bool _valid;
    public static readonly TargetingResult Empty = new(false);

    private TargetingResult(bool valid) => _valid = valid;

    public List<CharacterGo>? Targets { get; private init; }
    public Vector2 Position { get; private init; }
    public Vector2 Direction { get; private init; }

    /// False once the first target is gone.
    public bool IsValid => _valid && (Targets is not { Count: > 0 } targets || targets[0].Exists());

    public static TargetingResult Create(Vector2 pos, Vector2 dir) => new(true) { Position = pos, Direction = dir };
    public static TargetingResult Create(CharacterGo go, Vector2 pos, Vector2 dir) => new(true) { Targets = [go], Position = pos, Direction = dir };

    public CharacterGo? GetFirstTarget() => IsValid && Targets is { Count: > 0 } targets ? targets[0] : null;
}
