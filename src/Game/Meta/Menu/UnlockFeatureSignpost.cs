/*
 * Shows a lock plate on a button and greys its pictures while the feature is locked. AddTo builds
 * the plate, OnFirstFrame sets the first state and subscribes to inventory changes, and a new
 * player level makes RefreshState ask the feature service again. Once the feature is open, the
 * pictures lose their grey and the plate hides itself.
 */
using Engine.Ui;
using Game.Backend;
using Game.Floor;
using Game.Ui;
using Proto.GameData.Features;

namespace Game.Meta;

/// Marks a feature that is still locked: a lock, what opens it, and grey pictures.
public sealed class UnlockFeatureSignpost : Component
{
    private static readonly Material _greyOutMaterial = new("Grey");

    [Authored] private FeatureId _featureId;
    [Authored] private Image _lockIcon = null!;
    [Authored] private LocalizedTextLabel _unlockText = null!;
    [Authored] private List<Image> _grayOutImages = [];

    private int _lastPlayerLevel;

    private static Player? Player => Rozaru.Player.Get();

    /// Hangs over the upper edge of a button.
    public static UnlockFeatureSignpost AddTo(ButtonBase button, FeatureId feature)
    {
        // Collected before the plate is added, so that the plate and its lock aren't greyed along
        // with the button.
        var greyed = button.Object.GetAllInChildren<Image>(inactiveToo: true);
        var plate = Kit.Picture(button.Transform, "pill");
        plate.Kind = ImageKind.Sliced;
        plate.Rect.Center(new Vector2(0.5f, 1), new Vector2(0, 4), new Vector2(360, 54));
        return plate.Object.Add<UnlockFeatureSignpost>(post =>
        {
            (post._featureId, post._grayOutImages) = (feature, greyed);
            post._lockIcon = Kit.Picture(plate.Transform, "lock", 0.5f);
            post._lockIcon.Rect.Center(new Vector2(0, 0.5f), new Vector2(34, 2), post._lockIcon.Rect.Size);
            post._unlockText = GameKit.Text(plate.Transform, 28);
            post._unlockText.Rect.Fill(62, 4, 20, 4);
            (post._unlockText.Wraps, post._unlockText.SmallestSize) = (false, 20);
        });
    }

    protected override void OnFirstFrame()
    {
        // When the configuration turns signposts off, or there is no player yet, the plate hides
        // before anything is greyed or subscribed to.
        if (Player is not { AppConfiguration.Client.UnlockFeatureSignpost: true, MetaGame: { } rules } player)
        {
            Object.ActiveSelf = false;
            return;
        }
        _lastPlayerLevel = player.Inventory.Player.Level;
        RefreshState();
        rules.InventoryChangedEvent += OnInventoryChanged;
    }

    protected override void OnDestroyed()
    {
        if (Shell.Instance is not null && Player?.MetaGame is { } rules) rules.InventoryChangedEvent -= OnInventoryChanged;
    }

    /// Features open with levels.
    private void OnInventoryChanged()
    {
        // The inventory changes for many reasons, but only another level leads to a refresh.
        if (Player?.Inventory?.Player is not { } figures || figures.Level == _lastPlayerLevel) return;
        _lastPlayerLevel = figures.Level;
        RefreshState();
    }

    public void RefreshState()
    {
        // A missing feature service counts as locked, as null isn't equal to true. The text then
        // stays as it was.
        bool isOpen = Rozaru.Features.Get()?.IsFeatureUnlockedAndEnabled(_featureId) == true;
        SetGreyOut(!isOpen);
        if (!isOpen && Rozaru.Features.Get()?.GetFeatureUnlockRequirementsText(_featureId) is { } text) _unlockText.SetLocalizationReference(text);
        // Hiding the plate doesn't end the subscription, so a later level can still bring it back.
        Object.ActiveSelf = !isOpen;
    }

    public void SetGreyOut(bool isGrey)
    {
        // The lock icon lends its material as the ordinary one, so it must stay out of the greyed
        // images. Pictures get that material back, not one they may have had of their own.
        foreach (var image in _grayOutImages) image.Material = isGrey ? _greyOutMaterial : _lockIcon.Material;
    }
}
