/*
 * Collects the names, paths and sizes that the game's code shares, and builds the addresses of
 * pictures. The address methods just put text together and don't check whether the asset exists.
 * Names may be given with or without the picture ending where WithPng or Replace evens that out.
 * Stats and elements without a picture of their own fall back to a general one.
 */
using Proto;
using StatType = Game.Client.StatsOutputTools.StatsOutputData.StatType;

namespace Game.Floor;

public static partial class Globals
{
    /// <summary>
    /// Cards and special ability cards lie in the same atlas, under two names.
    /// </summary>
    public const string MODAL_ATLAS = "MainMenu", CARDS_ATLAS_ADDRESS = "Cards", SPECIAL_ABILITY_CARDS_ATLAS_ADDRESS = "Cards",
        PROJECTILE_ATLAS_ADDRESS = "ProjectileAtlas", ASSET_MENU_PANELS_LABEL = "menu-panels", ASSET_CLAN_BANNERS_LABEL = "clan_banners";
    public static readonly string SHOP_ATLAS = "Shop";
    public const string HOME_BASE_SCENE = "Assets/Scenes/HomeBase3D";
    public const string DEBUG_EMPTY_SCENE_PATH = "Assets/Scenes/Debug/Empty", DEBUG_LEVEL_BROWSER_SCENE_PATH = "Assets/Scenes/DebugLevelBrowser",
        DEBUG_LEVEL_VIEW_SCENE_PATH = "Assets/Scenes/DebugLevelView", CHARACTER_PLAYGROUND_SCENE_PATH = "Assets/Scenes/CharacterPlayground",
        MODAL_TEST_SCENE_PATH = "Assets/Scenes/ModalTest", AMBIENT_BASE_LIFE_SCENE_PATH = "Assets/Scenes/Debug/AmbientBaseLife",
        SERVER_INIT_SCENE_PATH = "Assets/Scenes/ServerInit";
    /// <summary>
    /// The arrays can't be replaced, but their entries can, so treat them as read-only.
    /// </summary>
    public static readonly string[]
        SCENES_USED_BOOTSTRAP_TO_PLAY = [INIT_SCENE_PATH, MAINMENU_SCENE_PATH, LEVEL_SCENE_PATH, POST_RUN_SUMMARY_SCENE_PATH, STORY_SEQUENCE_PLAYER_SCENE_PATH,
            HOME_BASE_SCENE],
        DIRECT_SCENES_TO_PLAY = [DEBUG_LEVEL_BROWSER_SCENE_PATH, PARTICLE_PLAYGROUND_SCENE_PATH, CHARACTER_PLAYGROUND_SCENE_PATH, MODAL_TEST_SCENE_PATH];
    // Authored data
    public const string
        CHESTS_DESCRIPTOR = "World/chests",
        GAMEMODES_DESCRIPTOR = "World/gamemodes",
        SPELLS_DESCRIPTOR = "World/spells",
        BOOSTS_DIR = "World/Boosts",
        CLANRULES_DESCRIPTOR = "World/clanrules",
        FORMATIONS_DESCRIPTOR = "World/formations",
        ALL_CHARACTERS_ADDRESS = "All",
        ALL_CHARACTERS_ASSET_PATH = "Assets/Globals/All.characters",
        SfxPath = "Assets/Sound/Sfx";
    // Layers to draw in, and to sort by
    public const string
        TiledLayerName = "Tiled",
        TiledEffectsLayerName = "TiledEffects",
        UiLayerName = "UI",
        EffectsLayerName = "Effects",
        TiledBelowCharactersSortingLayer = "Tiled Below Characters",
        CharactersSortingLayer = "Characters",
        TiledAboveCharactersSortingLayer = "Tiled Above Characters";
    public const float GO_Z = 0, GROUND_Z = 0, DEBUG_GROUND_Z = -1, CHARACTER_PIVOT_Y = 0.377f, FALLBACK_EFFECT_HEIGHT = 50,
        HERO_PICKUP_HEIGHT_OFFSET = 80, ENEMY_CHARACTER_SIZE_MULTIPLIER = 1, CHARACTER_FRIENDLY_SIZE_FRACTION = 0.75f;
    public const int
        NOMINAL_HERO_COUNT = 5,
        NOMINAL_SPELL_COUNT = 5,
        DevLocalMultiplayerLauncherPort = 19000,
        DevLocalMultiplayerMatchPort = 19001;
    /// <summary>
    /// The port must match DevLocalMultiplayerLauncherPort; change both together.
    /// </summary>
    public const string DEV_LOCAL_MULTIPLAYER_URL = "http://127.0.0.1:19000/";

    public static string GetAreaMapImageAddress(string mapName) => "WorldMap/AreaMaps/" + WithPng(mapName);

    /// <summary>
    /// The brackets name a picture within AreaIcons, where the file ending has no place, so it is
    /// cut off if the caller gave it.
    /// </summary>
    public static string GetAreaIconAddress(string name) => $"AreaIcons[{name.Replace(Png, "")}]";

    public static string GetEventMapImageAddress(string name) => "Events/Maps/" + WithPng(name);

    /// <summary>
    /// A type that prints as "Knight", in the atlas "Battle" and at low resolution, gives
    /// "Low/Battle/Knight_sprites".
    /// </summary>
    public static string GetCharacterSpritesAddress(CharacterTypeId typeId, string atlasName, bool lowRes) =>
        $"{(lowRes ? "Low" : "High")}/{atlasName}/{typeId}_sprites";

    /// <summary>
    /// Goes from the stat to its icon's name and from there to the address, so stats that share an
    /// icon share the address.
    /// </summary>
    public static string GetStatBonusSpriteAddress(StatType statType) => GetCharacterPassiveSpriteAddress(IconOf(statType));

    public static string GetElementalBg(ElementalType elementalType)
    {
        // Aether is handled before the table is asked, so an entry for it there has no effect. An
        // element missing from the table gets "Dungeon/Backgrounds/closed.png".
        string name = elementalType == ElementalType.Aether ? "light" : ElementNames.GetValueOrDefault(elementalType, "closed");
        return $"Dungeon/Backgrounds/{name}.png";
    }

    public static string GetChatInfoMessageIcon(string name) => "Chat/" + WithPng(name);

    /// `art` names a dungeon and one of its floors: "crypt/stairs".
    public static string GetDungeonFloorArtAddress(string art)
    {
        // Splits at the first slash, so "crypt/stairs" gives "Dungeon/ED_crypt_Floor_Art[stairs]".
        // Further slashes stay in the floor's name.
        var parts = art.Split('/', 2);
        // Without a slash there is no second part; the brackets then stay empty and nothing is
        // thrown.
        return $"Dungeon/ED_{parts[0]}_Floor_Art[{parts.ElementAtOrDefault(1)}]";
    }

    /// <summary>
    /// Relative and absolute forms of a stat share one icon, for example Health and HealthAbs. A
    /// new StatType needs a case here, or it ends up in the default.
    /// </summary>
    private static string IconOf(StatType stat)
    {
        switch (stat)
        {
            case StatType.Health or StatType.HealthAbs: return "icon_health";
            case StatType.Damage or StatType.DamageAbs: return "icon_damage";
            case StatType.Protection or StatType.ProtectionAbs: return "icon_protection";
            case StatType.Defense or StatType.DefenseAbs: return "icon_defense";
            case StatType.CriticalDamage or StatType.CriticalDamageAbs: return "icon_extra_damage";
            case StatType.CriticalChance: return "icon_critical_chance";
            case StatType.CriticalResistance: return "icon_protected";
            case StatType.ChargeRate or StatType.ChargeTime: return "icon_gain_charge";
            case StatType.SummonLevel: return "icon_two_summons";
            default:
                // Logs the stat if that channel is on and goes on, so a missing icon shows as a
                // skeleton instead of stopping the screen.
                Log.AssetAddresses?.Warning($"Missing StatType Icon {stat}");
                return "icon_skeleton";
        }
    }
}
