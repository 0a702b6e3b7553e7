using Game.Battle.Definitions;
using Game.Battle.Network;

namespace Game.Battle;

/// A character's part in a staged fight.
public sealed partial class StagedFightActor(CharacterGo character) : CharacterComponentBase(character)
{
    private StagedFightDirector? _fight;
    private StageDef? _stageDef;
    private ControlledCharacterDef? _stageCharacterDef;

    public StagedFightDirector? Fight => _fight;
    public StageDef? StageDef => _stageDef;
    public bool IsCommandeered => _fight is not null;
    public bool CanDieFromNoHitpoints => _stageCharacterDef is null;

    public bool CanBeCommandeeredBy(StagedFightDirector fight) => _fight is null || _fight == fight;
    public void Commandeer(StagedFightDirector fight, StageDef stageDef, ControlledCharacterDef stageCharacterDef) => (_fight, _stageDef, _stageCharacterDef) = (fight, stageDef, stageCharacterDef);
    public void Release() => (_fight, _stageDef, _stageCharacterDef) = (null, null, null);

    public bool FlaggedForCompletion => false;
    public LocalizedKey? GetQueuedActionDisplayName() => null;
    public float GetChargeProgress() => 0;
    public bool ConsumeAimResultForDisplay(out AimResult aim)
    {
        aim = AimResult.NoneResults;
        return false;
    }

    public void Tick() { }
    public void Update() { }
    public void PackUpdate(TypedBinaryWriter w) { }
    public void UnpackUpdate(TypedBinaryReader r) { }
}
