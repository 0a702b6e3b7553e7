namespace Game.Battle;

/// Characters that act together: they may share a target, a cooldown or a charge.
public partial interface ISquad
{
    enum SquadType { GeminiSquad, PsionSquad, GhostSquad }

    SquadType Type { get; }

    /// The director drops it.
    bool ShouldRemove { get; }

    CharacterGo? GetAttackOrderTarget(CharacterGo member);
    void OnMemberSetsCurrentTarget(CharacterGo? target, CharacterGo member);

    IReadOnlyList<CharacterGo> Members { get; }
    Vector2 SquadCenterPosition { get; }

    void Tick();

    /// Without a target for an ability that was aimed at none.
    void TriggerSpecialAbilityCooldown(CharacterGo? target);
    bool IsSpecialAbilityCooldownReady(CharacterGo? target);

    bool CalcPositionRelativeToSquad(CharacterGo character, float maxDist, out Vector2 position);
    void OnPutCharacterDown(CharacterGo member);
    void CollectAnalyticsOnRoomEnd();
    void OnRoomChanged();

    void PackSpawn(TypedBinaryWriter writer);
    void UnpackSpawn(TypedBinaryReader reader);
    void PackUpdate(TypedBinaryWriter writer);
    void UnpackUpdate(TypedBinaryReader reader);

    static ISquad CreateSquad(SquadType type, DirectorGo director) => type switch
    {
        SquadType.GhostSquad => new GhostSquad(),
        SquadType.PsionSquad => new PsionSquad(),
        SquadType.GeminiSquad => new GeminiSquad(director),
        _ => throw new ArgumentOutOfRangeException(nameof(type), $"Unexpected squad type '{type}'"),
    };
}
