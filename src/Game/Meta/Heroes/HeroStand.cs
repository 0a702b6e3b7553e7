using Engine.Figures;
using Engine.Ui;
using Game.Backend;
using Game.Battle;
using Game.Floor;
using Proto;

namespace Game.Meta;

/// A hero in person, on the plinth of his rarity. The middle of its rectangle is the floor.
public sealed class HeroStand : Component
{
    private const float LookDown = 9, PlinthRadius = 58, PlinthHeight = 28, LeastPlinth = 0.62f;      // degrees, and as the plinth is authored
    private const float CheerTime = 0.5f;
    private const float Jump = 150, Title = 195;      // logical units

    private SceneObject? _shown;
    private FigureView? _figure;

    /// Logical units that the tallest may have without the plinth.
    [NotAuthored] public float Tallest { get; set; } = 300;

    public static HeroStand Create(Transform parent, float tallest) => parent.AddRect("Stand").Object.Add<HeroStand>(stand => stand.Tallest = tallest);

    /// The figure of one of the player's own, as he is dressed now.
    public static string? FigureOf(CharacterTypeId hero) =>
        NewCharacterAssets.Instance?.GetCharacterAsset(hero,
            true)?.GetFigureAddress(Rozaru.Player.Get()?.Inventory?.FindHero(hero)?.VisualVariantSkin ?? "");

    /// One that the player has not met yet is only a shape.
    public void Show(CharacterTypeId hero, string variant, bool isSilhouette)
    {
        _shown?.Destroy();
        (_shown, _figure) = (null, null);
        if (NewCharacterAssets.Instance?.GetCharacterAsset(hero, true)?.GetFigureAddress(variant) is not { } address) return;

        var room = Transform.AddRect(hero.ToString()).Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        _shown = room.Object;
        var shadow = Kit.Picture(room, "glow");
        shadow.Color = Palette.Ink.WithAlpha(0.55f);
        var place = room.AddRect("Place").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        place.LocalRotation = Quaternion.Euler(-LookDown, 0, 0) * Quaternion.Euler(0, 180, 0);
        var plinth = place.AddRect("Plinth").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        var feet = place.AddRect("Figure").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
        _figure = feet.Object.Add<FigureView>(view =>
        {
            (view.Address, view.HasShadow, view.IsCloseUp) = (address, false, true);
            if (isSilhouette) view.Look = FigureLook.Silhouette;
            view.Loaded += shown =>
            {
                float size = Tallest / MathF.Max(150, shown.Figure!.Height),
                    ground = MathF.Max(LeastPlinth, 1.12f * shown.Figure.ShadowRadius / PlinthRadius) * size;
                feet.LocalScale = Vector3.One * size;
                feet.LocalPosition = new Vector3(0, PlinthHeight * ground, 0);
                plinth.LocalScale = Vector3.One * ground;
                shadow.Rect.SizeDelta = new Vector2(PlinthRadius * ground * 3.3f, PlinthRadius * ground * 0.8f);
                plinth.Object.Add<PropView>(view => (view.Address, view.Ink) = (Portrait.PlinthOf(shown.Figure.Rarity), FigureSetting.CloseInk));
            };
        });
    }

    /// Who jumps for joy stays below the page's title, also in a low window. `floor`: logical units from the window's lower edge.
    public void LeaveRoomForTitle(float floor) =>
        Rect.LocalScale = Vector3.One * MathF.Min(1, (Host.Screen.Size.Y / Host.Screen.Scale - floor - Jump - Title) / Tallest);

    /// Jumps for joy.
    public void Cheer()
    {
        _figure?.Player?.Play("Victory", restart: true);
        Transform.PunchScale(new Vector3(0.06f, 0.12f, 0), CheerTime);
    }

    /// Turns white for a moment.
    public void Flash() => _figure?.Flash();
}
