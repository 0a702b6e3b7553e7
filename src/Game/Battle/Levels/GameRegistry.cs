/*
 * Keeps lists for the kinds that can be many and single slots for the director, the level and the
 * cheat manager. AddGo files an object by its runtime type, and RemoveGo finds it again by its id
 * alone. The lists are handed out uncopied, so a foreach over one must not lead to an add or a
 * remove.
 */
using Game.Client;

namespace Game.Battle;

/// Every replicated object of a battle by its kind, in the order in which they came.
public sealed partial class GameRegistry
{
    public readonly List<CharacterGo> AllCharacters = new(100);
    public readonly List<PlayerGo> AllPlayers = new(10);
    public readonly List<MagicInstanceGo> AllMagic = new(100);
    public readonly List<CameraOperatorGo> AllCameras = new(10);
    public DirectorGo? Director;
    public LevelGo? Level;
    public CheatManagerGo? CheatManager;

    public void AddGo(NetworkBehaviour? go)
    {
        // Null and kinds without a case fall through. A second level replaces the first in its
        // slot, while a list takes whatever comes, even twice.
        switch (go)
        {
            case LevelGo level: Level = level; break;
            case DirectorGo director: Director = director; break;
            case CheatManagerGo cheatManager: CheatManager = cheatManager; break;
            case CameraOperatorGo camera: AllCameras.Add(camera); break;
            case CharacterGo character: AllCharacters.Add(character); break;
            case PlayerGo player: AllPlayers.Add(player); break;
            case MagicInstanceGo magic: AllMagic.Add(magic); break;
        }
    }

    public void RemoveGo(SyncedObjectId id)
    {
        if (Remove(AllCharacters, id) || Remove(AllPlayers, id) || Remove(AllMagic, id) || Remove(AllCameras, id)) return;
        if (CheatManager?.SyncedObjectId == id) CheatManager = null;
        else if (Director?.SyncedObjectId == id) Director = null;
        else if (Level?.SyncedObjectId == id) Level = null;
    }

    /// A developer plays, and has switched it on.
    public bool HasCheat(CheatManagerGo.StateCheats cheat) => CheatManager?.Has(cheat) == true;

    private static bool Remove<T>(List<T> list, SyncedObjectId id) where T : NetworkBehaviour
    {
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i].SyncedObjectId != id) continue;
            // Shifts the rest down, so the order of arrival holds for lookups that take the first
            // match.
            list.RemoveAt(i);
            return true;
        }
        return false;
    }
}
