/*
 * Packs and unpacks what a client needs to know of the level, once at spawn and then in updates.
 * Each Unpack method must read in exactly the order in which its Pack method writes, part by part,
 * or what follows is misread.
 */
namespace Game.Battle;

/// What clients hear of a level.
public sealed partial class LevelGo
{
    public override void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteBool(_asyncInitDone);
        _gameMode.PackSpawn(writer);
        _scaffoldStacks.PackSpawn(writer);
        _abilitySignposting.PackSpawn(writer);
        _bossCharacters.PackSpawn(writer);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        // Only sets the flag and doesn't clear it; CmdServerCreatedAll sets it for clients that
        // have the level already.
        if (reader.ReadBool()) _clientReceivedServerCreateAll = true;
        var loader = ClientLevelScene!.TakeOwnershipOfLevelLoader();
        // Makes the game mode and the other parts that the lines below unpack into, so it has to
        // come first.
        SetLoadedLevel(loader);
        loader.Release("CLIENT");
        _gameMode.UnpackSpawn(reader);
        _scaffoldStacks.UnpackSpawn(reader);
        _abilitySignposting.UnpackSpawn(reader);
        _bossCharacters.UnpackSpawn(reader);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        _projectiles.PackUpdate(writer);
        _gameMode.PackUpdate(writer);
        _scaffoldStacks.PackUpdate(writer);
        _abilitySignposting.PackUpdate(writer);
        _bossCharacters.PackUpdate(writer);
        writer.WriteBool(CombatStateFromLevelTrigger);
        writer.WriteInt(CurrentEncounterIndex);
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        _projectiles.UnpackUpdate(reader);
        _gameMode.UnpackUpdate(reader);
        _scaffoldStacks.UnpackUpdate(reader);
        _abilitySignposting.UnpackUpdate(reader);
        _bossCharacters.UnpackUpdate(reader);
        CombatStateFromLevelTrigger = reader.ReadBool();
        int encounter = reader.ReadInt();
        // Moves only forward, and only when ShowEncounter returns true; otherwise the index stays
        // and the next update tries again.
        if (encounter > CurrentEncounterIndex && ShowEncounter(encounter)) CurrentEncounterIndex = encounter;
    }
}
