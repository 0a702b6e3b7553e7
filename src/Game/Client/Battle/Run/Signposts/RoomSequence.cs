/*
 * Chooses sound and ribbon for the room that begins: the boss's name with its own stinger, or in
 * the first room a call to prepare. Other rooms get no ribbon.
 */
using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// Announces the rooms that are worth it: the first one, and those with a boss.
public sealed class RoomSequence : RibbonSequence
{
    protected override void Announce(GameModePlacementRpg run, LocalizedKey? boss)
    {
        // Set for rooms without a ribbon as well, or the type of an earlier room would remain.
        GlobalAudioHandler.Instance?.SetLevelType(boss is null
            ? GlobalAudioHandler.LevelType.st_leveltype_regular : GlobalAudioHandler.LevelType.st_leveltype_boss);
        // Asked first, so a first room with a boss announces the boss.
        if (boss is not null)
        {
            GlobalAudioHandler.Instance?.HandleTitleAudio("st_stinger_level_wave_boss");
            Show("BossBattle", Text("BannerText", boss, 100), Text("Below", LocalizationEntries.ANIM_BOSS_BATTLE, 44));
        }
        else if (run.CurrentRoomIndex == 0)
        {
            GlobalAudioHandler.Instance?.HandleTitleAudio("st_stinger_level_start_prepare");
            Show("Prepare", Text("PrepareForBattle", LocalizationEntries.ANIM_PREPARE_BATTLE, 100));
        }
    }
}
