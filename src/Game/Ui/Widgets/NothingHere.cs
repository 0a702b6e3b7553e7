using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

/// Where a list has nothing to show: the words, and above them somebody who has settled there.
public sealed class NothingHere : Component
{
    private const string Settler = "figures/cast/knitwick[standing]";
    private static readonly Vector2 _place = new(0, 176);      // above the middle, in logical units

    private AsyncImageLoader _settler = null!;

    /// Hidden at first.
    public static LocalizedTextLabel Create(Transform parent, LocalizedKey words, float textSize = 34)
    {
        var text = GameKit.Print(parent, textSize, words, isSecond: true);
        text.Object.ActiveSelf = false;
        var web = Kit.Picture(text.Transform, "cobweb", 1.15f);
        (web.Color, web.Rect.AnchoredPosition) = (Color.Parse("#E3BE85"), _place);
        var picture = text.Transform.AddRect("Settler").Center(new Vector2(0.5f, 0.5f), _place, new Vector2(190, 190))
            .Object.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        text.Object.Add<NothingHere>(made => made._settler = picture.Object.Add<AsyncImageLoader>());
        return text;
    }

    protected override void OnFirstFrame() => _settler.LoadSpriteFromAddress(Settler, true);
}
