/*
 * Summons characters where somebody dies under a summon curse. OnCharacterDie passes in the
 * instances of the curse before it clears them. SummonFromCurse works out a level for each,
 * KeepHighest thins them out to one per side and character, and the scene's Summons then places
 * the rest at the position of the dead.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// Who dies under a summon curse makes room for somebody else.
public partial class SideEffectComponent
{
    private readonly record struct CurseSummonEntry(SideEffectInstanceEntry Instance, CharacterLevel SummonLevel, TeamId SourceTeam);

    private void SummonFromCurse(List<SideEffectInstanceEntry> instances)
    {
        var summons = new List<CurseSummonEntry>();
        foreach (var instance in instances)
        {
            if (instance.ParamsDef?.Summon is not { Count: not 0 } def || def.CharacterId == 0) continue;

            // A fixed level goes first, then the level of the source character, then the bare
            // source level. The clone matters, as the next step changes BaseLevel and would
            // otherwise change the instance's own level: a base of 10 with multiplier 0.5 and
            // addition 2 becomes 7.
            var level = def.Level > 0
                ? CharacterLevel.Create(def.Level) : instance.SourceCharacterLevel?.Clone() ?? CharacterLevel.Create(instance.SourceLevel);
            level.BaseLevel = level.BaseLevel * def.LevelMultiply + def.LevelAdd;
            KeepHighest(summons, new CurseSummonEntry(instance, level, instance.SourceTeam));
        }

        var aim = AimResult.Create(_character.Position, _character.Forward, _character.Altitude.FundamentalAltitude, CatchArea.None);
        foreach (var summon in summons)
            ((ServerLevelScene)_character.LevelScene).Summons.SummonCharacters(summon.Instance.ParamsDef!.Summon!, summon.SummonLevel, summon.SourceTeam, aim);
    }

    /// A side gets each kind of character once.
    private static void KeepHighest(List<CurseSummonEntry> summons, CurseSummonEntry candidate)
    {
        for (int i = 0; i < summons.Count; i++)
        {
            if (ExpandToTrueTeam(summons[i].SourceTeam) != ExpandToTrueTeam(candidate.SourceTeam)
                || summons[i].Instance.ParamsDef!.Summon!.CharacterId != candidate.Instance.ParamsDef!.Summon!.CharacterId)
                continue;
            // On a tie the earlier one stays. Candidates enter the list through this method, so
            // there is at most one match and the loop can stop after replacing it.
            if (candidate.SummonLevel.GameplayLevel <= summons[i].SummonLevel.GameplayLevel) return;
            summons.RemoveAt(i);
            break;
        }
        summons.Add(candidate);
    }
}
