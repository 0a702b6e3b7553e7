/*
 * Turns a cast into a magic object that is replicated to clients, by one path for players and
 * another for characters. Both take the object from the pool, add it to the endpoint, call
 * InitMagicInstance with the aim and then Setup with the details. A player's magic belongs to that
 * player's client, a character's to Nobody.
 */
using Game.Client;
using Proto;

namespace Game.Battle;

/// Brings cast spells into the battle.
public sealed partial class ServerLevelScene
{
    public PlayerMagicInstanceGo SpawnSpellEffect(PlayerGo owner, SpellTypeId spellId, AimResult aim,
        SpellVfxHandlerInstanceId runningSpellSpellVfxHandlerInstanceId, List<SyncedObjectId>? targetIds, float networkDelay, float level, int aspectLevel,
        CombatMaths.FollowType overriddenFollowType)
    {
        // Done by hand instead of through Add, so that the name already carries the spell id when
        // the endpoint receives the object.
        var magic = (PlayerMagicInstanceGo)_syncedObjectPool.Get(SyncedObjectTypes.Type.PlayerMagic);
        magic.Object.Name += ":" + spellId;
        _netServer!.AddSyncedObject(owner.ClientId, magic);
        magic.InitMagicInstance(aim);
        magic.Setup(owner, runningSpellSpellVfxHandlerInstanceId, networkDelay, level, aspectLevel, spellId, aim.Position, aim.Direction,
            aim.Altitude, targetIds, Combat.PowerTags.PlayerSpell, overriddenFollowType);
        return magic;
    }

    public OtherMagicInstanceGo? SpawnCharacterSpell(CharacterGo? caster, SpellTypeId spellId, ICollection<string>? modIds, AimResult aim,
        List<SyncedObjectId>? targets, Combat.PowerTags tagsToPassAlong, CharacterLevel casterLevel, CombatMaths.FollowType overriddenFollowType)
    {
        if (caster is null) return null;
        var magic = Add<OtherMagicInstanceGo>(SyncedObjectTypes.Type.OtherMagic, ClientId.Nobody);
        magic.InitMagicInstance(aim);
        // The caller's tags are kept and CharacterSpell is added to them, whereas a player's spell
        // carries PlayerSpell alone.
        magic.Setup(caster.SyncedObjectId, casterLevel, spellId, aim.Position, aim.Direction, aim.Altitude, targets,
            tagsToPassAlong | Combat.PowerTags.CharacterSpell, modIds, overriddenFollowType);
        caster.ShowNow();
        return magic;
    }
}
