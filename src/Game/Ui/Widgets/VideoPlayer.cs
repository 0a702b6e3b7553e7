/*
 * Loads a film, draws its pictures on background tasks and shows them through one texture. Prepare
 * starts Load, which fills Output with the first picture; Play then starts the clock and the
 * sound, and Update moves the time on and asks for the picture that is due. The pixel array is
 * shared with the drawing task, and _drawing guards it: a new drawing starts only after the last
 * one was copied to the texture. Errors in loading or drawing go through Fail, which resets
 * everything with Stop before it raises Failed.
 */
using System.Collections;

namespace Game.Ui;

/// Plays a film, from the web or from content/, into a picture of its own. Whoever shows it says what to do with one that can't be played.
public sealed class VideoPlayer : Component
{
    private const float LongestLoad = 60;      // seconds

    private Routine? _loading;
    private Film? _film;
    private Color32[] _pixels = [];
    private Task? _drawing;
    /// <summary>
    /// The picture last handed to drawing, which may not be on the texture yet.
    /// </summary>
    private int _picture;
    private float _time;
    private SoundVoice? _voice;

    public string Url { get; set; } = "";
    public bool Loops { get; set; }
    public float Volume { get; set; } = 1;

    /// Where it begins. A loop has all of them.
    public int FirstPicture { get; set; }

    public bool IsPrepared => Output is not null;
    public bool IsPlaying { get; private set; }

    /// How much of the film is over.
    public float Share => _film is { } film ? _time / film.Length : 0;

    /// The film as it is now, once it is prepared.
    public Sprite? Output { get; private set; }

    public event Action? Ended, Failed;

    /// By the address's ending: others need not be loaded first.
    public static bool CanPlay(string url) =>
        Film.Endings.Contains(EndingOf(url))
            || Film.OtherEndings.Contains(EndingOf(url)) && Host.Current.TryPart<IPictureDecoder>(out var decoder) && decoder.ReadsAllFilms;

    /// <summary>
    /// An absolute address is cut down to its path first, so a query doesn't count: a name like
    /// film.MP4?v=2 gives .mp4. Anything else is read as a plain path.
    /// </summary>
    public static string EndingOf(string url) =>
        Path.GetExtension(Uri.TryCreate(url, UriKind.Absolute, out var address) ? address.AbsolutePath : url).ToLowerInvariant();

    public void Prepare()
    {
        // Ends a load that is still running and frees the old texture, so only one film is held at
        // a time.
        Stop();
        _loading = StartRoutine(Load());
    }

    public void Play()
    {
        // Does nothing before the film is loaded. The sound starts at _time, which Load has set to
        // the start of the first picture.
        if (IsPlaying || _film is not { } film) return;
        IsPlaying = true;
        if (film.Sound is { } sound) _voice = Sounds.Room.PlayClip(sound, volume: Loudness, from: _time);
    }

    /// <summary>
    /// MoveOn reads this in each frame with sound, so muting and volume changes are heard at once.
    /// A missing bus means silence.
    /// </summary>
    private float Loudness => Sounds.Room.Bus("sfx") is { IsMuted: false } bus ? Volume * bus.Volume : 0;

    /// <summary>
    /// Can be called in any state, also twice. A drawing under way isn't awaited: it keeps its own
    /// reference to the old array, and the next Load brings a new one.
    /// </summary>
    public void Stop()
    {
        _loading?.Stop();
        _voice?.Stop();
        Output?.Texture.Destroy();
        (_loading, _film, _drawing, _voice, Output, IsPlaying, _time, _picture) = (null, null, null, null, null, false, 0, 0);
    }

    protected override void OnDestroyed() => Stop();

    private IEnumerator Load()
    {
        // Both properties can be set while this waits, so the load keeps the values it began with.
        var (url, first) = (Url, FirstPicture);
        Task<(Film Film, Color32[] Pixels)> reading;
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is ("http" or "https"))
        {
            using var request = new WebRequest("GET", address) { TimeOut = LongestLoad }.Send();
            yield return request;
            if (request.Status != 200 || !Host.TryPart<IPictureDecoder>(out var decoder))
            {
                Fail(request.Error ?? request.Status.ToString());
                yield break;
            }
            // Taken out first, because the request is disposed when this block ends, while the
            // decoding may still be running.
            byte[] file = request.Reply;
            reading = Task.Run(() => Begin(decoder.DecodeFilm(file, url), first));
        }
        else
        {
            using var load = Engine.Assets.Load<Film>(url);
            yield return load;
            if (load.Result is not { } film)
            {
                Fail("it is no film");
                yield break;
            }
            reading = Task.Run(() => Begin(film, first));
        }
        while (!reading.IsCompleted) yield return null;
        // Checked before Result, which would throw for a failed task. The task wraps its error, so
        // the message comes from the inner one.
        if (reading.Exception is { } error)
        {
            Fail(error.InnerException!.Message);
            yield break;
        }
        (_film, _pixels) = reading.Result;
        (_picture, _time) = (first, _film.StartOf(first));
        var size = _film.Size;
        Output = new Sprite(url, new Texture(url, size, _pixels), new RectInt(0, 0, size.X, size.Y));
    }

    private static (Film, Color32[]) Begin(Film film, int first)
    {
        var pixels = new Color32[film.Size.X * film.Size.Y];
        // The array holds no picture yet, so -1 stands where Draw otherwise gets the last one
        // drawn.
        film.Draw(film.PictureAt(film.StartOf(first)), -1, pixels);
        return (film, pixels);
    }

    private void Fail(string reason)
    {
        EngineConsole.Warning($"{Url} can't be played: {reason}");
        // Comes before the event, so that a listener may prepare another film without having it
        // stopped again.
        Stop();
        Failed?.Invoke();
    }

    protected override void Update()
    {
        if (_film is not { } film || !IsPlaying) return;
        if (_drawing is { IsCompleted: true } drawn)
        {
            if (drawn.Exception is { } error)
            {
                Fail(error.InnerException!.Message);
                return;
            }
            // Reached only when the task is done, and before Draw can hand the array to the next
            // one.
            Output!.Texture.Update(Output.Area, _pixels);
            _drawing = null;
        }
        if (MoveOn(film)) Draw(film, film.PictureAt(_time));
        else
        {
            (IsPlaying, _time) = (false, film.Length);
            // Playing is off and Share is 1 by the time listeners are called.
            Ended?.Invoke();
        }
    }

    /// The pictures follow the sound. False at the end.
    private bool MoveOn(Film film)
    {
        // While the sound runs, its time is the film's, so the two can't drift apart. Without
        // sound, or once it is over, the unscaled clock takes over.
        if (_voice is { IsDone: false } voice) (_time, voice.Volume) = (voice.Time, Loudness);
        else _time += Clock.UnscaledDelta;
        if (_time < film.Length) return true;
        if (!Loops) return false;
        // Keeps what ran over: a film of 10 seconds at 10.02 goes on from 0.02, and its sound
        // starts there too.
        _time %= film.Length;
        if (film.Sound is { } sound) _voice = Sounds.Room.PlayClip(sound, volume: Loudness, from: _time);
        return true;
    }

    /// In the background: large pictures take longer than a frame.
    private void Draw(Film film, int picture)
    {
        // Pictures that fall due during a drawing are skipped, so slow drawing costs pictures but
        // doesn't hold up the film.
        if (_drawing is not null || picture == _picture) return;
        // Copied for the task, since _picture changes right after it is started.
        var (last, pixels) = (_picture, _pixels);
        _drawing = Task.Run(() => film.Draw(picture, last, pixels));
        _picture = picture;
    }
}
