namespace Game.App;

/// Fixed names and numbers of the client.
public static partial class Globals
{
    public const string BOOTSTRAP_SCENE_PATH = "Assets/Scenes/Bootstrap";
    public const string INIT_SCENE_PATH = "Assets/Scenes/Init";
    public const string SWW_SCENE_PATH = "Assets/Scenes/SomethingWentWrong";
    public const string LEVEL_SCENE_PATH = "Assets/Scenes/Level";
    public const string MAINMENU_SCENE_PATH = "Assets/Scenes/MainMenu";
    public const string STORY_SEQUENCE_PLAYER_SCENE_PATH = "Assets/Scenes/StorySequencePlayer";
    public const string POST_RUN_SUMMARY_SCENE_PATH = "Assets/Scenes/PostRunSummary";
    public const string HOME_BASE_SCENE = "Assets/Scenes/HomeBase3D";

    /// Scenes are known by the last word of their path once they are loaded.
    public static string NameOf(string scenePath) => scenePath[(scenePath.LastIndexOf('/') + 1)..];

    /// Of the pictures that players choose for themselves; empty without one.
    public static string GetPlayerIconAddress(PlayerIconEnum iconId) => Rozaru.PlayerIcon.Get()?.GetPlayerIconDef(iconId)?.DisplayedSprite?.Address ?? "";
    public static string GetPlayerIconFrameAddress(PlayerIconFrameEnum playerIconFrameId) => Rozaru.PlayerIcon.Get()?.GetPlayerIconFrameDef(playerIconFrameId)?.DisplayedSprite?.Address ?? "";

    public static string GetChestSpriteAddressById(string chestId) => GetChestSpriteAddress(Battle.Definitions.World.GetChestDef(chestId)?.ChestVisual ?? default);
    public static string GetChestSpriteAddress(Proto.ChestVisual visual) => $"ChestIcons[chest_{EnumTools.GetOriginalEnumName(visual).ToLowerInvariant()}]";
}
