using Proto.GameData.Features;

namespace Game.Meta;

/// One page of the main menu: where its panels go, its button, the feature that opens it, and the one whose opening the button announces.
public sealed record PanelStackEntry(UiRect PanelRoot, MainMenuPageButton ButtonRoot, FeatureId FeatureId, FeatureId Announced);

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
