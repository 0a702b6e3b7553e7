/*
 * Shows a large portrait above a row of four whole figures, each drawn by a
 * CharacterModelPoseTexture into an image of the interface. Show builds one such picture from a
 * figure name, a camera id, a place and a size. Open keeps the large one, so that Visit can give
 * it another model and wait for the picture to change.
 */
using Engine;
using Engine.Ui;
using Game.Client;

namespace Gallery;

/// Characters that move in pictures of the interface. A click brings the next one.
public sealed class LivingPortraits : IGalleryScene
{
    private static readonly string[] Names = ["odo", "tansy", "grubbin", "tollgrim"];

    private CharacterModelPoseTexture _large = null!;

    public void Open(Host host)
    {
        var canvas = new SceneObject("Canvas", isRect: true).Add<Canvas>().Transform;
        _large = Show(canvas, "odo", "Portrait", new Vector2(384, 900), 500);
        // The centres lie at x 110, 290, 470 and 650, so pictures 170 wide leave gaps of 10.
        for (int i = 0; i < Names.Length; i++) Show(canvas, Names[i], "Whole", new Vector2(110 + i * 180, 350), 170);
    }

    private static CharacterModelPoseTexture Show(Transform canvas, string name, string camera, Vector2 at, float size)
    {
        var rect = canvas.AddRect(name).Center(Vector2.Zero, at, Vector2.One * size);
        var image = rect.Object.Add<Image>();
        return rect.Object.Add<CharacterModelPoseTexture>(made =>
            (made.Model, made.PoseCameraID, made.TargetRawImage) = (new AssetReference("figures/cast/" + name), camera, image));
    }

    public void Visit(Visitor visitor)
    {
        // Lies well inside the portrait, which is 500 wide around (384, 900), so the small figures
        // below can't affect the result.
        var area = new Rect(234, 700, 300, 400);
        visitor.Until(() => visitor.Look().Colors(area) > 300, "the portrait shows");
        var odo = visitor.Look();
        _large.Model = new AssetReference("figures/cast/tansy");
        // Both tests are needed, since an empty area would also differ from the first portrait.
        // Keeping one look in a variable makes them judge the same picture.
        visitor.Until(() => visitor.Look() is var now && now.Colors(area) > 300 && now.Difference(odo, area) > 0.2f, "another one takes its place");
    }
}
