/*
 * Holds the names of scenes, places, level types and songs, and turns text into them. Members are
 * sent to the sound engine by their own names, through ToString or nameof, so renaming one changes
 * which state is set. TryParseMusicState reads a song with an optional boss tag, and EnvironmentOf
 * gives SetEnvironment a place when none is named.
 */
namespace Game.Floor;

// The names are those of the states that sounds follow.
public sealed partial class GlobalAudioHandler
{
    /// <summary>
    /// PlayAmbience has an ambience for st_gs_game and st_gs_meta; the other members get a warning
    /// there.
    /// </summary>
    public enum AudioScene
    {
        Undefined, st_gs_game, st_gs_idle, st_gs_meta, st_gs_pause, st_gs_popup_game, st_gs_popup_meta, st_gs_transition, st_gs_title,
        st_gs_popup_meta_fullscreen, st_gs_popup_meta_overlay, st_game_story,
    }

    public enum Environment
    {
        st_env_default, st_env_forest, st_env_forest_dark, st_env_forest_magic, st_env_village, st_env_buildings_fire_light, st_env_city,
        st_env_buildings_fire_heavy, st_env_castle_interior, st_env_swamp, st_env_volcanic, st_env_windstorm, st_env_snowstorm, st_env_ice,
        st_env_dimensionofdread, st_env_desert, st_env_beach, st_env_jungle, st_env_rain, st_env_dungeon, st_env_dungeon_air, st_env_dungeon_dark,
        st_env_dungeon_earth, st_env_dungeon_light, st_env_dungeon_fire, st_env_dungeon_water, st_env_dungeon_ice,
    }

    /// <summary>
    /// The regular level comes first and is thus the default value.
    /// </summary>
    public enum LevelType { st_leveltype_regular, st_leveltype_boss }

    /// <summary>
    /// A song's bank is derived from its member name, so a new member such as st_mus_x needs a bank
    /// "sb_mus_x". Without a line of its own in EnvironmentOf it sounds in "st_env_default".
    /// </summary>
    public enum Music
    {
        Undefined, st_mus_default, st_mus_creepy, st_mus_dungeon, st_mus_genericbattle, st_mus_humans, st_mus_ice, st_mus_meta, st_mus_orcs,
        st_mus_overthetop, st_mus_psions, st_mus_pvp_arena, st_mus_pvp_race_city, st_mus_pvp_race_jungle, st_mus_shades, st_mus_swamp,
        st_mus_story_prologue, st_mus_story_epilogue,
    }

    /// "st_mus_dungeon", or "st_mus_dungeon:boss".
    public static bool TryParseMusicState(string taggedMusicState, out Music musicState, out LevelType levelType)
    {
        // Split gives at least one part, so parts[0] exists even for an empty text.
        var parts = taggedMusicState.Split(':');
        levelType = LevelType.st_leveltype_regular;
        // Capitals do not matter. A text like "3" is refused, though Enum.TryParse alone would
        // take it as a value.
        if (!TryParseName(parts[0], out musicState)) return false;
        if (parts.Length < 2) return true;
        levelType = LevelType.st_leveltype_boss;
        // Another tag, as in "st_mus_dungeon:x", makes the whole text invalid, and the out values
        // should then not be used. Parts after the second are not looked at.
        return parts[1] == "boss";
    }

    /// Numbers are no names.
    public static bool TryParseName<T>(string text, out T value) where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase: true, out value) && !int.TryParse(text, out _);

    /// Where a battle sounds when nobody says it.
    private static string EnvironmentOf(Music music) => music switch
    {
        Music.st_mus_creepy => "st_env_forest_magic",
        Music.st_mus_dungeon => "st_env_castle_interior",
        Music.st_mus_genericbattle => "st_env_dungeon",
        Music.st_mus_humans => "st_env_village",
        Music.st_mus_ice => "st_env_ice",
        Music.st_mus_meta => "st_mus_meta",
        Music.st_mus_orcs => "st_env_forest_dark",
        Music.st_mus_overthetop => "st_env_forest",
        Music.st_mus_psions => "st_env_volcanic",
        Music.st_mus_pvp_arena => "st_env_castle_interior",
        Music.st_mus_pvp_race_city => "st_env_city",
        Music.st_mus_pvp_race_jungle => "st_env_jungle",
        Music.st_mus_shades => "st_env_dimensionofdread",
        Music.st_mus_swamp => "st_env_swamp",
        _ => "st_env_default",
    };
}
