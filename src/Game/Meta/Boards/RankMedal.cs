/*
 * Builds a medal picture with a coloured round face and the place number on it, for places 1 to 3.
 * Create lays out the three pieces once and hands them to the component; Show then dresses them
 * for a rank, or switches the object off. Until Show runs, it has the first medal's picture and no
 * number.
 */
using Engine.Ui;

namespace Game.Meta;

/// What the first three places wear, with the place written on it.
internal sealed class RankMedal : Component
{
    /// <summary>
    /// For a size of 100, the face is 43 across, sits 10 below the middle and has digits of 38.
    /// </summary>
    private const float Disc = 0.43f, Lower = 0.1f, Digit = 0.38f;      // of its size: its middle lies below its ribbon

    private static readonly (string Piece, Color Face)[] Medals =
        [("medal", Color.Parse("#FFC833")), ("medal-silver", Color.Parse("#C3C9E0")), ("medal-bronze", Color.Parse("#D98A4F"))];

    private Image _rankImage = null!, _face = null!;
    private Label _rankWithImageText = null!;

    public static RankMedal Create(Transform parent, Vector2 place, float size)
    {
        var medal = Kit.Picture(parent, Medals[0].Piece);
        medal.KeepsAspect = true;
        medal.Rect.Center(new Vector2(0, 0.5f), place, new Vector2(size, size));
        var face = medal.Transform.AddRect("Face").Center(new Vector2(0.5f, 0.5f), new Vector2(0, -Lower * size), new Vector2(Disc * size, Disc * size))
            .Object.Add<Image>(image => (image.CornerRadius, image.TakesHits) = (Disc * size / 2, false));      // over the star
        var number = Kit.Print(face.Transform, "", Digit * size);
        number.Wraps = false;
        return medal.Object.Add<RankMedal>(made => (made._rankImage, made._face, made._rankWithImageText) = (medal, face, number));
    }

    /// False: this place has none.
    public bool Show(long rank)
    {
        Object.ActiveSelf = rank >= 1 && rank <= Medals.Length;
        if (!Object.ActiveSelf) return false;
        // Rank 1 takes entry 0; the range check above keeps the index inside the table.
        var (piece, colour) = Medals[rank - 1];
        (_rankImage.Sprite, _face.Color, _rankWithImageText.Text) = (Kit.Piece(piece), colour, $"{rank}");
        return true;
    }
}
