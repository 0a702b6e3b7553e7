/*
 * Answers questions about a character's type, level, tags, team, owner and squad, mostly by
 * reading fields that are set elsewhere. The owner is kept as an id and looked up on demand, and
 * the control group is reached through that player. SyncCircle and HasCollisionStamp work together
 * to decide from how far clients see the character. A few setters change squad, curse and alert
 * state without further effects.
 */
using Game.Client;
using Proto;

namespace Game.Battle;

/// Who a character is, and to whom it belongs.
public abstract partial class CharacterGo
{
    public CharacterTypeId TypeId => _typeId;
    public CharacterDef Def => _def;
    public CharacterAsset? CharAsset => _charAsset;
    public new string Name => _def.Name;
    public ArcheType ArcheType => _def.ArcheType;
    [NotAuthored] public CombatMaths.TeamId Team { get => _teamId; set => _teamId = value; }
    public ElementalType ElementalType => _elementalType;

    public CharacterLevel LevelStruct => _characterLevel;
    public float Level => _characterLevel.GameplayLevel;
    public int StarRank => _characterLevel.StarRank;

    public GameplayTags GameplayTags => _gameplayTags;
    public bool HasTag(string tag) => _gameplayTags.HasTag(tag);
    public string? CombatGroupName => _setup?.combatGroupName;
    public string? EncounterTagName => _setup?.encounterTag;
    /// <summary>
    /// An invalid id gives null without a lookup. The player is looked up anew at each call, so no
    /// reference to it is held here.
    /// </summary>
    public PlayerGo? GetOwningPlayer() => _owningPlayer == SyncedObjectId.Invalid ? null : FindSyncedObjectWithId<PlayerGo>(_owningPlayer);
    public CharacterControlGroup? GetOwningControlGroup() => GetOwningPlayer()?.ControlledCharacters;
    /// <summary>
    /// This goes by the client id, while IsPlayerControlled goes by a flag of its own. Neither is
    /// derived from the other.
    /// </summary>
    public bool IsServerControlled => ClientId == ClientId.Nobody;
    public bool IsPlayerControlled => _isPlayerControlled;

    /// In a match the opponent's heroes have the same rules as the player's, though the server leads them.
    public bool HasRulesOfHeroes => _isPlayerControlled || _charAsset is { IsHero: true } && LevelScene.GameMode?.IsMultiplayerMode() == true;

    public LevelGo LevelGo => LevelScene.LevelGo;
    /// <summary>
    /// Null where the scene is not a client's, so callers must check it.
    /// </summary>
    public ClientLevelScene? ClientLevelScene => LevelScene as ClientLevelScene;

    /// <summary>
    /// Sets this side of the link only; the squad itself is not told.
    /// </summary>
    public void SetSquad(ISquad? squad) => _ownedBySquad = squad;
    public ISquad? GetSquad() => _ownedBySquad;
    public CharacterGo? GetGeminiSquadParent() => (_ownedBySquad as GeminiSquad)?.Parent;
    /// <summary>
    /// Being in a GeminiSquad is not enough, as the squad also has to name this character as the
    /// child.
    /// </summary>
    public bool IsGeminiSquadChild() => _ownedBySquad is GeminiSquad pair && pair.CharacterIsGeminiChild(this);

    public void RemoveCurse(GhostSquad squad) => _cursedBySquads.Remove(squad);

    public void SetAlerted(string debugReason)
    {
        AssertIsServer();
        _alerted = true;
    }

    public string GenerateEffectId(string abilityEffect) => NewCharacterAssets.GenerateEffectId(_def.CharTypeId, abilityEffect);

    /// The look that a skin or the star rank gives.
    public string VisualVariant => _visualVariantSkin.Length > 0 ? _visualVariantSkin : $"{StarRank}stars";

    /// The circle from which clients see it. Heroes and what blocks paths are seen from everywhere.
    public override SyncCircle SyncCircle
    {
        get
        {
            if (_isPlayerControlled || HasCollisionStamp) return SyncCircle.Inf;
            var position = Transform.Position;
            // The enclosing circle of the hit-test shape covers all of that shape, so a long body
            // counts to its far end. The centre comes from the scene transform, not from the
            // collision circle.
            return new SyncCircle(new Vector2(position.X, position.Y), SizeComponent.Shape[SizeComponent.HitTest.Shape].EnclosingCircleRadius());
        }
    }

    /// <summary>
    /// Both are needed: a stamp in the setup of anything but a building is ignored here.
    /// </summary>
    public bool HasCollisionStamp => ArcheType == ArcheType.Building && _setup?.collisionStamp is not null;

    public static string BuildLogContext(string inheritedLogPrefix, CharacterTypeId typeId, SyncedObjectId sid)
    {
        var type = typeId.ToString();
        // The shared builder is cleared first, or the text of the last call would stay in front.
        // Prefix "Game", type "Knight" and id 12 give "Game, Knigh, SID 12"; the minimum keeps a
        // type of fewer than five letters from being read past its end.
        return _logContextStringBuilder.Clear().Append(inheritedLogPrefix).Append(", ").Append(type, 0, Math.Min(5, type.Length))
            .Append(", SID ").Append((uint)sid).ToString();
    }
}
