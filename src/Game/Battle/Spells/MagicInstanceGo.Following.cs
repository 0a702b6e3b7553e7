/*
 * Ties a spell's position to a character's scene node. SetupFollowing picks the character once
 * during setup, Follow copies the node's position at every tick, and StopFollowing undoes the link
 * on both sides. The character's id is kept beside the node, so Follow can make the link later or
 * anew.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// A spell may go where a character goes.
public abstract partial class MagicInstanceGo
{
    public void SetFollowingObject(Transform? node) => _followObject = node;
    public void CancelFollowing() => (_followType, _followCharacterId, _followObject) = (FollowType.None, SyncedObjectId.Invalid, null);

    private void SetupFollowing(CharacterGo? target)
    {
        // A client goes by the id read in UnpackSpawn, which must therefore come before Setup.
        var followed = IsClient ? FindCharacter(_followCharacterId) : _followType switch
        {
            FollowType.Target => target,
            FollowType.Caster => _source,
            _ => null,
        };
        if (followed.Exists()) SetupFollowedCharacter(followed);
    }

    private void SetupFollowedCharacter(CharacterGo character)
    {
        (_followCharacterId, _followObject) = (character.SyncedObjectId, character.SceneNode);
        character.AttachMagicInstance(this);
    }

    /// A client may hear of the spell before it hears of the character.
    private void Follow()
    {
        if (!_followObject.Exists() && _followType is FollowType.Target or FollowType.Caster && FindCharacter(_followCharacterId) is { } character)
            SetupFollowedCharacter(character);
        // When the node is gone, the spell stays where it last was.
        if (_followObject.Exists()) MoveTo(_followObject.LocalPosition);
    }

    private void MoveTo(Vector2 position)
    {
        _serverPosition = position;
        Transform.LocalPosition = new Vector3(position.X, position.Y, Transform.LocalPosition.Z);
    }

    public void StopFollowing()
    {
        // Look the character up first: CancelFollowing wipes the id.
        if (FindCharacter(_followCharacterId) is { } character) character.RemoveMagicInstance(this);
        CancelFollowing();
    }
}
