/*
 * Checks that films are read, drawn, played and heard, using an animated WebP of a rolling ball
 * and an AVI with sound that are both made here. The constructor writes them into a temporary
 * folder before UseFolder indexes it, so a test that adds a file has to call UseFolder again. Play
 * creates a VideoPlayer and runs the host until the film is prepared or has failed. After that the
 * tests move time with Step and listen through the mixer.
 */
using System.ComponentModel;
using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Game.Ui;
using SkiaSharp;

namespace Desktop.Tests;

public sealed class FilmTests : IDisposable
{
    private const int Pictures = 12;
    /// <summary>
    /// Twelve pictures of 80 ms make 0.96 s, the length that the tests expect.
    /// </summary>
    private static readonly TimeSpan EachLasts = TimeSpan.FromMilliseconds(80);

    private readonly string _folder = Directory.CreateTempSubdirectory("film-").FullName;
    private readonly Host _host = new();

    public FilmTests()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "Films"));
        File.WriteAllBytes(Path.Combine(_folder, "Films/ball.webp"), RollingBall());
        File.WriteAllBytes(Path.Combine(_folder, "Films/horn.avi"), Horn());
        File.WriteAllText(Path.Combine(_folder, "Films/words.webp"), "no film at all");
        UseFolder();
    }

    /// With the files that are in it now.
    private void UseFolder()
    {
        _host.SetPart(new AssetStore(new ContentIndex(_folder)));
        Window.ServeInterface(_host);
    }

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// Only the ball moves: each picture of the file brings no more than that.
    private static byte[] RollingBall()
    {
        var pictures = Enumerable.Range(0, Pictures).Select(at =>
        {
            var picture = new SKBitmap(120, 40, SKColorType.Rgba8888, SKAlphaType.Opaque);
            picture.Erase(SKColors.Green);
            using var canvas = new SKCanvas(picture);
            using var paint = new SKPaint { Color = SKColors.Red };
            // In picture n the ball covers x from 10n to 10n+9 and y from 10 to 19; PlaceOfBall
            // looks into its middle, at 10n+5 and 15.
            canvas.DrawRect(at * 10, 10, 10, 10, paint);
            return new SKWebpEncoderFrame(picture, EachLasts);
        }).ToArray();
        using var file = SKWebpEncoder.EncodeAnimated(pictures, new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 50));
        return file!.ToArray();
    }

    /// Six pictures, a tenth of a second each, that grow lighter, and half a second of the same loudness.
    private static byte[] Horn()
    {
        const int rate = 22050;
        // Scale 1 and rate 10 give ten pictures a second, and the last number is their count. In
        // the sound header the same places hold 1, the sample rate and half a second of samples.
        var film = Chunk("strh", [.. "vidsMJPG"u8, .. Ints(0, 0, 0, 1, 10, 0, 6)]);
        var sound = Chunk("strh", [.. "auds"u8, .. Ints(0, 0, 0, 0, 1, rate, 0, rate / 2)]);
        // Uncompressed sound in one channel: 16 bits are 2 bytes a sample, hence rate * 2 bytes a
        // second.
        byte[] kind = Chunk("strf", [1, 0, 1, 0, .. Ints(rate, rate * 2), 2, 0, 16, 0]);
        var data = Enumerable.Range(0, 6).SelectMany(at =>
        {
            using var picture = new SKBitmap(32, 16, SKColorType.Rgba8888, SKAlphaType.Opaque);
            picture.Erase(new SKColor((byte)(at * 40), 0, 0));
            return Chunk("00dc", picture.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray());
        });
        // The bytes 0 and 0x20 are the sample 0x2000 = 8192, a quarter of full scale and so above
        // the 0.1 that IsHeardAfter asks for.
        byte[] samples = [.. Enumerable.Repeat<byte[]>([0, 0x20], rate / 2).SelectMany(static sample => sample)];
        return Chunk("RIFF", [.. "AVI "u8,
            .. Chunk("LIST", [.. "hdrl"u8, .. Chunk("LIST", [.. "strl"u8, .. film]), .. Chunk("LIST", [.. "strl"u8, .. sound, .. kind])]),
            .. Chunk("LIST", [.. "movi"u8, .. data, .. Chunk("01wb", samples)])]);
    }

    private static byte[] Ints(params int[] values) => [.. values.SelectMany(BitConverter.GetBytes)];

    /// <summary>
    /// RIFF pads chunks to an even size: five bytes of data are followed by one zero, while the
    /// length still says 5.
    /// </summary>
    private static byte[] Chunk(string name, byte[] data) =>
        [.. System.Text.Encoding.ASCII.GetBytes(name), .. BitConverter.GetBytes(data.Length), .. data, .. new byte[data.Length & 1]];

    /// <summary>
    /// Single throws when the ball is seen nowhere or twice, so remains of an earlier picture fail
    /// the test as well.
    /// </summary>
    private static int PlaceOfBall(Color32[] pixels) => Enumerable.Range(0, Pictures).Single(at => pixels[15 * 120 + at * 10 + 5].R > 200);

    [Fact]
    public void Pictures_are_whole_in_any_order()
    {
        var film = Assets.LoadNow<Film>("Films/ball.webp").Result!;
        Assert.Equal((new Vector2Int(120, 40), 0.96f), (film.Size, MathF.Round(film.Length, 3)));
        // 0.1/0.08 = 1.25 is picture 1, 0.95/0.08 = 11.875 is picture 11, and a time past the end
        // stays at the last one.
        Assert.Equal([0, 1, 11, 11], new[] { 0, 0.1f, 0.95f, 2 }.Select(film.PictureAt));
        var pixels = new Color32[120 * 40];
        int last = -1;
        foreach (int picture in new[] { 0, 1, 2, 5, 11, 0, 7, 3 })
        {
            // The array still holds the picture drawn before, and last tells Draw which one that
            // is, with -1 for none. The order mixes single steps, jumps ahead and ways back.
            film.Draw(picture, last, pixels);
            Assert.Equal(picture, PlaceOfBall(pixels));
            last = picture;
        }
    }

    [Fact]
    public void A_film_goes_on_from_its_start_or_ends()
    {
        var player = Play("Films/ball.webp");
        int ended = 0;
        player.Ended += () => ended++;
        player.Loops = true;
        player.Play();
        for (int i = 0; i < 30; i++) _host.Step(0.1f);
        Assert.True(player.IsPlaying && ended == 0);
        player.Loops = false;
        for (int i = 0; i < 30; i++) _host.Step(0.1f);
        Assert.Equal((false, 1, 1), (player.IsPlaying, ended, player.Share));
    }

    [Fact]
    public void A_film_is_heard_while_it_plays()
    {
        var player = Play("Films/horn.avi");
        var film = Assets.LoadNow<Film>("Films/horn.avi").Result!;
        var pixels = new Color32[32 * 16];
        film.Draw(5, -1, pixels);
        // Picture 5 was painted with a red of 5 * 40 = 200; the range leaves room for the loss in
        // JPEG.
        Assert.InRange(pixels[0].R, 190, 210);

        player.Loops = true;
        player.Play();
        // The checks fall at 0.1, 0.4, 0.55, 0.65 and 0.75 s, while the sound ends at 0.5 and the
        // pictures at 0.6. The fourth is still silent because IsHeardAfter mixes before it steps,
        // so the new round is heard only in the fifth.
        Assert.Equal([true, true, false, false, true], new[] { 0.1f, 0.3f, 0.15f, 0.1f, 0.1f }.Select(IsHeardAfter));      // it ends before the pictures, and begins with them
        player.Stop();
        Assert.False(IsHeardAfter(0.1f));
    }

    [Fact]
    public void Films_of_other_kinds_play_where_there_is_a_program_for_them()
    {
        try
        {
            using var made = Process.Start("ffmpeg", ["-v", "error", "-f", "lavfi", "-i", "testsrc=size=32x16:rate=10:duration=1",
                "-f", "lavfi", "-i", "sine=duration=1", "-c:v", "mpeg4", Path.Combine(_folder, "Films/trial.mp4")]);
            made.WaitForExit();
        }
        catch (Win32Exception) { return; }      // this machine has none

        UseFolder();
        var film = Assets.LoadNow<Film>("Films/trial.mp4").Result!;
        Assert.Equal((new Vector2Int(32, 16), 1), (film.Size, MathF.Round(film.Length, 3)));
        Assert.NotNull(film.Sound);
    }

    private bool IsHeardAfter(float seconds)
    {
        _host.Part<SoundRoom>().Mixer.HasOutput = true;
        // Each moment takes two floats, one for each channel; only the very last is judged, so the
        // answer is about the end of the span.
        var heard = new float[(int)(seconds * SoundClip.Rate) * 2];
        _host.Part<SoundRoom>().Mixer.Mix(heard);
        _host.Step(seconds);
        return MathF.Abs(heard[^1]) > 0.1f;
    }

    [Theory]
    [InlineData("Films/words.webp")]
    [InlineData("Films/none.webp")]
    [InlineData("file:///etc/hostname.webp")]
    public void What_is_no_film_fails_once(string address)
    {
        int failed = 0;
        var player = Play(address, () => failed++);
        Assert.Equal((false, 1), (player.IsPrepared, failed));
    }

    private VideoPlayer Play(string address, Action? failed = null)
    {
        bool hasFailed = false;
        var player = new SceneObject("Film").Add<VideoPlayer>();
        // The handlers are in place before Prepare, and a failure ends the waiting too, so a bad
        // address comes back to its test. Adding a null handler changes nothing.
        player.Failed += () => hasFailed = true;
        player.Failed += failed;
        player.Url = address;
        player.Prepare();
        Assert.True(_host.RunUntil(() => player.IsPrepared || hasFailed));
        return player;
    }
}
