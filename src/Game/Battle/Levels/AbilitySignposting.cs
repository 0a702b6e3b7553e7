using Game.Battle.Definitions;
using Game.Battle.Network;

namespace Game.Battle;

/// Marks where an enemy's ability is about to strike. Nothing is marked yet.
public sealed partial class AbilitySignposting(LevelGo level)
{
    private readonly LevelGo _level = level;

    public bool BookSignposting(CharacterGo source, ActBase act, AimResult processedAimWithCatchArea, float timeToPower, float roundTripTime) => false;
    public bool ClearSignposting(CharacterGo source) => false;
    public bool ContainsBooking(CharacterGo source) => false;
    public void StopAllSignposts() { }
    public float CalculateMinTimeBeforeAbilityPower(AbilitySignpostingDef def, float roundTripTime) => def.SignpostTime + roundTripTime;
    public void Tick(LevelGo.PauseMode pauseMode) { }
    public void Update(LevelGo.PauseMode pauseMode) { }
    public void PackSpawn(TypedBinaryWriter writer) { }
    public void UnpackSpawn(TypedBinaryReader reader) { }
    public void PackUpdate(TypedBinaryWriter writer) { }
    public void UnpackUpdate(TypedBinaryReader reader) { }
}
