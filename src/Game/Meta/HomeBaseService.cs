namespace Game.Meta;

/// The player's home base.
public sealed partial class HomeBaseService : PlayerDataService;
