namespace Engine;

/// Pictures that follow one another, perhaps with a sound. The window's assembly reads them out of files.
public abstract class Film(Vector2Int size, IEnumerable<float> seconds)
{
    /// What their files end with: these play everywhere, the others where the player has a program for them.
    public static readonly string[] Endings = [".webp", ".gif", ".avi"],
        OtherEndings = [".mp4", ".m4v", ".mov", ".webm", ".mkv", ".ogv", ".mpg", ".mpeg", ".wmv", ".flv"];

    private readonly float[] _ends = Sum(seconds);

    public Vector2Int Size { get; } = size;
    public float Length => _ends[^1];      // seconds

    /// No longer than the film.
    public SoundClip? Sound { get; protected init; }

    public float StartOf(int picture) => picture <= 0 ? 0 : _ends[Math.Min(picture, _ends.Length) - 1];

    public int PictureAt(float time)
    {
        int at = Array.BinarySearch(_ends, time);
        return Math.Min(at < 0 ? ~at : at + 1, _ends.Length - 1);
    }

    /// Straight alpha, rows from the top. `pixels` still holds the picture `last`, or -1 nothing: most pictures only bring what has changed. Any
    /// thread may call it.
    public abstract void Draw(int picture, int last, Color32[] pixels);

    private static float[] Sum(IEnumerable<float> seconds)
    {
        float end = 0;
        return [.. seconds.Select(length => end += length)];
    }
}
