/*
 * Polls a web address for a recording and feeds each new piece to the base class. Every Update
 * until the end either sends a request that is due or takes a finished one, then lets the base
 * decode, so at most one request is open. _playbackOffset says where the next piece begins. The
 * end marker, a failed request or too long a time without data ends the polling, and what has
 * arrived can still be played.
 */
using Game.Floor;

namespace Game.Battle;

/// A recording on a web server, followed piece by piece while it grows.
public sealed class PlaybackHttpReader(string url, ClientId clientToWatch) : PlaybackReaderBase(clientToWatch)
{
    private const float RequestTimeOut = 90;
    private const int BetweenRequests = 10, AfterData = 2, AfterNoData = 5, AfterRefusal = 10, LongestPause = 30;      // seconds

    private int _playbackOffset;      // bytes received so far
    private long _lastDataTime = Now, _delayUntil;
    private WebRequest? _request;
    private bool _done;

    private static long Now => Rozaru.Time.Get()?.GetUnixTime() ?? DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>
    /// The base may be through with its data while requests still go on, so both must have
    /// finished.
    /// </summary>
    public override bool Eof() => _done && base.Eof();

    public override void Update()
    {
        if (!_done) Fetch();
        base.Update();
    }

    private void Fetch()
    {
        if (_request is null && Now >= _delayUntil) Ask();
        else if (_request is { IsDone: true })
        {
            var answer = _request;
            _request = null;
            Take(answer);
        }
    }

    private void Ask()
    {
        string address = _playbackOffset == 0 ? url : $"{url}?cb={Now}";
        _request = new WebRequest("GET", new Uri(address)) { TimeOut = RequestTimeOut };
        // Offsets count from 0, so after 5000 bytes the next one wanted is number 5000.
        if (_playbackOffset > 0) _request.Headers["Range"] = $"bytes={_playbackOffset}-";
        EngineConsole.Info($"[playback] requesting {_playbackOffset}+ from {address}");
        _delayUntil = Now + BetweenRequests;
        _request.Send();
    }

    private void Take(WebRequest answer)
    {
        switch (answer.Status)
        {
            case 0:      // no answer came
                EngineConsole.Warning($"[playback] request failed: {answer.Result}/{answer.Error}");
                End();
                break;
            case 200 or 206:
                EngineConsole.Info("[playback] headers: " + string.Join(',', answer.ReplyHeaders.Select(header => $"{header.Key}=\"{header.Value}\"")));
                TakeData(answer);
                break;
            // These may only mean that nothing new is there yet; 416 says the range starts past
            // the end of the file. So they are tried again for a while.
            case 404 or 416 or 403:
                EngineConsole.Info($"[playback] request failed with {answer.Status}");
                GoOnWithoutData(AfterRefusal);
                break;
            default:
                EngineConsole.Warning($"[playback] request failed with {answer.Status}");
                End();
                break;
        }
    }

    /// <summary>
    /// A 206 answer is taken as the missing part alone, a 200 answer as everything from the start.
    /// With 5000 bytes known and a 200 reply of 8000, the last 3000 are new; a reply of 4000 brings
    /// none.
    /// </summary>
    private void TakeData(WebRequest answer)
    {
        // A server that doesn't know ranges sends the whole file again.
        int known = answer.Status == 200 ? Math.Min(_playbackOffset, answer.Reply.Length) : 0;
        var data = answer.Reply.AsSpan(known);
        EngineConsole.Info($"[playback] received {data.Length} bytes");
        if (data.Length == 0) GoOnWithoutData(AfterNoData);
        else Add(data);
    }

    private void Add(ReadOnlySpan<byte> data)
    {
        AddIncomingBytes(data);
        _lastDataTime = Now;
        _playbackOffset += data.Length;
        _delayUntil = Now + AfterData;
        if (!data.EndsWith(PlaybackWriter.EOFMarker)) return;
        EngineConsole.Info($"[playback] found EOFMarker @ {_playbackOffset - PlaybackWriter.EOFMarker.Length}");
        End();
    }

    private void GoOnWithoutData(int pause)
    {
        // Counted from the last data, or from construction if none came. If refusals arrive at 0,
        // 10, 20 and 30 seconds, the first three lead to another try and the last one ends it.
        if (Now - _lastDataTime < LongestPause)
        {
            EngineConsole.Info("[playback] no data, will retry");
            _delayUntil = Now + pause;
        }
        else
        {
            EngineConsole.Info("[playback] no data for some time, aborting");
            End();
        }
    }

    private void End()
    {
        // Tells the base that an inflater without input has reached the end and isn't waiting for
        // more.
        CloseIncoming();
        _done = true;
    }
}
