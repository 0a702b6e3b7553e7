using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// Says what a reward of a track is, and how many points are still to go. It opens over the emptier side of the bar, and goes by itself.
internal sealed class PrizeBubble : Component
{
    private const float LeastWidth = 148, MostWidth = 250, Height = 98, Tail = 34, Padding = 34;      // logical units
    private const float Time = 3, PopTime = 0.18f;                                                   // seconds

    private static readonly LocalizedKey _toGo = LocalizationEntries.MENU_TO_GO;

    private UiRect _tail = null!;
    private LocalizedTextLabel _name = null!, _left = null!;
    private float _goesIn;

    public static PrizeBubble Create(Transform track)
    {
        var made = track.AddRect("Prize").Object.Add<PrizeBubble>();
        made.Build();
        made.Object.ActiveSelf = false;
        return made;
    }

    private void Build()
    {
        _tail = Transform.AddRect("Tail");
        _tail.Object.Add<Image>(image => (image.Sprite, image.TakesHits) = (Engine.Assets.LoadNow<Sprite>("Battle/Hud/tail").Result, false));
        var face = Transform.AddRect("Face").Fill();
        face.Object.Add<Image>(image =>
            (image.Sprite, image.Kind, image.TakesHits) = (Engine.Assets.LoadNow<Sprite>("Battle/Hud/speech").Result, ImageKind.Sliced, false));
        _name = GameKit.Print(face, 31);
        _name.Rect.Top(44, 12, 12);
        _left = GameKit.Print(face, 24, isSecond: true);
        _left.Rect.Top(32, 52, 12);
        foreach (var line in new[] { _name, _left }) (line.Wraps, line.SmallestSize) = (false, 18);
    }

    /// `others` are the middles of the rewards on the same track.
    public void Show(UiRect reward, string name, long pointsLeft, IEnumerable<float> others, float trackWidth)
    {
        Object.ActiveSelf = true;
        Transform.SiblingIndex = int.MaxValue;
        _name.SetNonLocalizedText(name);
        if (pointsLeft > 0) _left.SetLocalizationReference(_toGo, pointsLeft);
        else _left.SetLocalizationReference(LocalizationEntries.UI_DONE);

        float at = reward.LocalPosition.X, width = Math.Clamp(_name.MeasureFor(1000).X + Padding, LeastWidth, MostWidth);
        float half = RewardCheckpoint.Width / 2;
        float left = at - others.Where(other => other < at - 1).Select(other => other + half).DefaultIfEmpty(-trackWidth / 2).Max();
        float right = others.Where(other => other > at + 1).Select(other => other - half).DefaultIfEmpty(trackWidth / 2).Min() - at;
        bool isLeft = left >= right && at - width - Tail - half > -trackWidth / 2 - 20;
        float side = isLeft ? -1 : 1;
        Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(at + side * (half + Tail + width / 2 - 4), 2), new Vector2(width, Height));
        _tail.Center(new Vector2(isLeft ? 1 : 0, 0.5f), new Vector2(-side * 10, 0), new Vector2(40, 36));
        _tail.LocalRotation = Quaternion.Euler(0, 0, isLeft ? 90 : -90);
        Rect.LocalScale = Vector3.One * 0.6f;
        Tweens.Kill(Rect);
        Rect.ScaleTo(1, PopTime).SetEase(Ease.OutBack).SetTime(TweenTime.Unscaled);
        _goesIn = Time;
    }

    protected override void Update()
    {
        if ((_goesIn -= Clock.UnscaledDelta) <= 0) Object.ActiveSelf = false;
    }
}
