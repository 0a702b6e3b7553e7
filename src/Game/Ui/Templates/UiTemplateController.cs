namespace Game.Ui;

/// The base of views whose pictures and texts come from the backend. Where a template leaves something out, the view hides it or keeps what it was authored
/// with.
public abstract partial class UiTemplateController : Component
{
    /// Named arguments of every text: prices, percentages, names of products.
    protected readonly Dictionary<string, object?> _smartTextArgs = [];

    [NotAuthored] public UiRect Rectangle { get; set; } = null!;
    [NotAuthored] public bool HasBeenActivated { get; set; }
    public ScalingButton? BannerAsButton { get; private set; }

    protected override void OnCreated() => (HasBeenActivated, Rectangle, BannerAsButton) = (false, Rect, Get<ScalingButton>());

    protected override void Update() => MatchConstantChanges();

    /// Shows the template.
    public abstract void MatchTemplate();

    /// Shows what has changed in the data.
    public abstract void MatchChanges();

    /// Every frame: countdowns.
    public abstract void MatchConstantChanges();
}
