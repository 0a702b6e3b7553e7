using Engine.Figures;
using Engine.Ui;

namespace Game.Client;

/// Heroes side by side, as the battle has left them: they cheer, stand about or lie on the floor.
public static class HeroRow
{
    private const float Tallest = 255;      // logical units
    private const float Long = 10;          // seconds

    private static readonly float[] _places = [0, -178, 178, -300, 300];
    private static readonly float[] _depths = [0, 12, 4, 30, 40];

    /// `size` shrinks them and their distances. `isOver`: they have done it already, as where the game's time stands still.
    public static void Add(Transform screen, IReadOnlyList<string> team, string motion, Vector2 middle, float size = 1, bool isOver = false)
    {
        for (int i = Math.Min(team.Count, _places.Length) - 1; i >= 0; i--)
        {
            var place = screen.AddRect(team[i]).Center(new Vector2(0.5f, 0), middle + new Vector2(_places[i], 60 + _depths[i]) * size, Vector2.Zero);
            place.LocalScale = Vector3.One * size;
            var shadow = Kit.Picture(place, "glow");
            (shadow.Color, shadow.Rect.SizeDelta) = (Palette.Ink.WithAlpha(0.5f), motion == "Death" ? new Vector2(220, 150) : new Vector2(190, 60));
            if (motion == "Death") shadow.Rect.AnchoredPosition = new Vector2(0, 80);
            float late = i * 0.12f;
            var stand = place.AddRect("Figure").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, Vector2.Zero);
            // Who lies on the floor is seen from above.
            stand.LocalRotation = Quaternion.Euler(motion == "Death" ? -58 : -12, 0, 0) * Quaternion.Euler(0, 180 - _places[i] * 0.06f, 0);
            string address = team[i];
            stand.Object.Add<FigureView>(view =>
            {
                (view.Address, view.HasShadow) = (address, false);
                view.Loaded += shown =>
                {
                    shown.Transform.LocalScale = Vector3.One * MathF.Min(motion == "Death" ? 1.05f : 1.35f, Tallest / shown.Figure!.Height);
                    if (isOver && shown.Player?.Play(motion, fade: 0) == true) shown.Player.Advance(Long);
                    else Tweens.Sequence().AppendPause(late).AppendCall(() => Act(shown, motion)).SetTarget(shown);
                };
            });
        }
    }

    /// Joy goes on; who lies stays down.
    private static void Act(FigureView view, string motion)
    {
        if (!view.Exists() || view.Player is not { } player) return;
        player.Play(motion, restart: true);
        if (motion == "Victory") Tweens.Sequence().AppendPause(2.4f).AppendCall(() => Act(view, motion)).SetTarget(view);
    }
}
