namespace Game.Meta;

/// The main menu with its five pages.
public sealed partial class MainMenuScene : SceneRoot;
