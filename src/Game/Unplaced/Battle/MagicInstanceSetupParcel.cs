using Proto;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// How a cast with one target is set up.
public struct MagicInstanceSetupParcel
{
    public SpellTypeId spellId;
    public Vector2 pos, dir;
    public int altitude;
    public SyncedObjectId targetId;
    public Combat.PowerTags tagsToPassAlong;
    public ICollection<string>? modIds;
    public FollowType overriddenFollowType;
}
