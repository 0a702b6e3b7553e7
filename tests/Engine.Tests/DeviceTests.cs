/*
 * Checks the engine's dealings with what lies outside it: web requests, files, preferences and
 * links. The request test talks to a small server of its own on the loopback address, and the file
 * tests work in new temporary folders. GameFiles.Folder and Links.Opener are static, so a test
 * that depends on one sets it first.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;
using Engine;
using WebRequest = Engine.WebRequest;

public class DeviceTests
{
    [Fact]
    public void A_request_brings_back_status_headers_and_body()
    {
        // Port 0 lets the system choose a free port, which is read back from LocalEndpoint.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        int port = ((IPEndPoint)server.LocalEndpoint).Port;
        var answer = Task.Run(async () =>
        {
            using var client = await server.AcceptTcpClientAsync();
            var (asked, buffer) = ("", new byte[4096]);
            // A request can arrive in several pieces, so this reads on until the three bytes of
            // the body are there. Latin1 turns each byte into one character, so the bytes can be
            // compared as text.
            while (!asked.EndsWith("\x1\x2\x3", StringComparison.Ordinal))
                asked += Encoding.Latin1.GetString(buffer, 0, await client.GetStream().ReadAsync(buffer));
            // The cookie goes back in the cid header, which shows the test that the request's own
            // header arrived.
            string cookie = Regex.Match(asked, "Cookie: (.*)\r").Groups[1].Value;
            await client.GetStream().WriteAsync(Encoding.Latin1.GetBytes($"HTTP/1.1 409 Conflict\r\ncid: {cookie}\r\nContent-Length: 3\r\n\r\n\x1\x2\x3"));
        });

        using var host = new Host();
        var request = new WebRequest("POST", new Uri($"http://127.0.0.1:{port}/api/hello")) { Body = [1, 2, 3], Headers = { ["Cookie"] = "ses=1" } }.Send();
        Assert.True(RealTime.Until(() => request.IsDone));
        Assert.True(RealTime.Until(() => answer.IsCompletedSuccessfully));
        // A 409 is still a Success: Result tells whether an answer came, Status what the answer
        // was.
        Assert.Equal((WebResult.Success, 409, "ses=1"), (request.Result, request.Status, request.ReplyHeader("cid")));
        Assert.Equal([1, 2, 3], request.Reply);

        // Nobody listens on the port any more, so the same address now gives a connection error
        // and a status of 0.
        server.Stop();
        request = new WebRequest("GET", new Uri($"http://127.0.0.1:{port}/")).Send();
        Assert.True(RealTime.Until(() => request.IsDone));
        Assert.Equal((WebResult.ConnectionError, 0), (request.Result, request.Status));
    }

    [Fact]
    public void A_file_is_replaced_as_a_whole_or_not_at_all()
    {
        string folder = Directory.CreateTempSubdirectory().FullName, path = Path.Combine(folder, "save.bin");
        GameFiles.Replace(path, [1, 2, 3]);
        GameFiles.Replace(path, [4], isPrivate: true);
        Assert.Equal([4], File.ReadAllBytes(path));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
        // Nothing else may be left in the folder, such as a half-written helper file.
        Assert.Equal([path], Directory.GetFiles(folder));

        // Folders in the place of files stay, under another name.
        Directory.CreateDirectory(path + ".tmp");
        File.Delete(path);
        Directory.CreateDirectory(path);
        GameFiles.Replace(path, [5, 6]);
        Assert.Equal([5, 6], File.ReadAllBytes(path));
        // One folder stood at save.bin and one at save.bin.tmp; both were moved aside and not
        // deleted.
        Assert.Equal(2, Directory.GetDirectories(folder, "*.damaged-*").Length);
    }

    [Fact]
    public async Task A_file_that_a_virus_scanner_looks_into_is_replaced_a_moment_later()
    {
        string path = Path.Combine(Directory.CreateTempSubdirectory().FullName, "save.bin");
        GameFiles.Replace(path, [1]);
        var scanner = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None);      // only Windows minds
        // Lets go of the file after 60 ms, while Replace is already trying on the test's own
        // thread. Where the lock holds, a Replace that gave up at the first refusal would fail.
        var end = Task.Run(async () =>
        {
            await Task.Delay(60);
            await scanner.DisposeAsync();
        });
        GameFiles.Replace(path, [2], keepLast: path + ".last");
        await end;
        Assert.Equal([2], File.ReadAllBytes(path));
    }

    [Fact]
    public void Preferences_outlive_the_program_and_a_damaged_file()
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        Preferences.Set("player", "ada");
        Preferences.Set("lamp", 1);
        Preferences.Save();
        Preferences.Set("volume", 7);
        Preferences.Save();
        Preferences.Delete("lamp");
        Preferences.Save();
        string file = GameFiles.PathOf("preferences.json");
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));

        string copy = Directory.CreateTempSubdirectory().FullName;
        File.Copy(file, Path.Combine(copy, "preferences.json"));
        // A change of folder makes Preferences read the file found there, so the values below come
        // from the copy and not from memory.
        GameFiles.Folder = copy;
        Assert.Equal((7, false), (Preferences.GetInt("volume"), Preferences.Has("lamp")));

        // The copy before has what matters; a flipped bit can leave a file that reads well.
        string kept = File.ReadAllText(file);
        // Each round has a good .last file beside a bad main one, or, for null, beside none. "adb"
        // in place of "ada" is still good JSON of the same length, so it can't be told by parsing
        // alone.
        foreach (string? damaged in new[] { "{ no", "", kept.Replace("ada", "adb"), """{"player":null}""", null })
        {
            GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
            File.Copy(file + ".last", GameFiles.PathOf("preferences.json.last"));
            if (damaged is not null) File.WriteAllText(GameFiles.PathOf("preferences.json"), damaged);
            Assert.Equal("ada", Preferences.Get("player"));
        }

        GameFiles.Folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(GameFiles.PathOf("preferences.json"), """{"player":"bob"}""");      // from before there were sums
        Assert.Equal("bob", Preferences.Get("player"));
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("relative/page", false)]
    [InlineData(null, false)]
    public void Only_web_pages_are_opened(string? address, bool opens)
    {
        // Takes the place of the real opener, so no browser starts. As it answers true each time,
        // a false can only come from how Links.Open judges the address.
        Links.Opener = _ => true;
        Assert.Equal(opens, Links.Open(address));
    }
}
