namespace Game.Meta;

/// One page of the main menu: where its panels go, its button, and the feature that opens it.
public sealed record PanelStackEntry(UiRect PanelRoot, MainMenuPageButton ButtonRoot, Proto.GameData.Features.FeatureId FeatureId);

/// The panels of one page.
public sealed class PanelBaseEntry
{
    /// Stays at the bottom of the stack.
    public MainMenuPanelBase? AnimRoot { get; set; }

    /// The last one is on show.
    public List<MainMenuPanelBase> Stack { get; } = [];

    /// Those that stand in others included.
    public List<MainMenuPanelBase> All { get; } = [];
}
