/*
 * Runs one HTTP request on the thread pool while the caller polls or awaits it. `Send` starts
 * `Exchange`, which copies headers and body, streams the reply into memory and sets `Result` as
 * its last step. Timeout and `Abort` both work by cancelling `_stop`, and other failures are
 * caught there too and become a result. Method, headers, body and timeout must be set before
 * `Send`, as they are read from then on.
 */
using System.Net.Http.Headers;

namespace Engine;

public enum WebResult { InProgress, Success, ConnectionError, TimeOut, Aborted }

/// One HTTP exchange in the background, to be polled, waited for or awaited. Any status is a success here; its meaning is the caller's.
public sealed class WebRequest(string method, Uri url) : IWait, IDisposable
{
    /// <summary>
    /// Shared, so that requests can reuse connections. Its own timeout is off because `_stop`
    /// carries the one of each request. A redirect comes back as a plain 3xx status.
    /// </summary>
    private static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        UseCookies = false, AllowAutoRedirect = false, PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    }) { Timeout = Timeout.InfiniteTimeSpan };

    private readonly CancellationTokenSource _stop = new();
    private readonly Dictionary<string, string> _replyHeaders = new(StringComparer.OrdinalIgnoreCase);
    private volatile WebResult _result;
    private Task? _exchange;
    /// <summary>
    /// `_length` stays -1 for a reply without Content-Length, which keeps `Progress` at 0 until the
    /// end. With 200 bytes announced and 50 received, it is 0.25.
    /// </summary>
    private long _length = -1, _received;
    private bool _isAborted;

    public string Method { get; } = method;
    public Uri Url { get; } = url;
    public Dictionary<string, string> Headers { get; } = [];
    public byte[]? Body { get; set; }

    /// Seconds for the whole exchange; 0 waits for ever.
    public float TimeOut { get; set; }

    public bool IsDone => _result != WebResult.InProgress;
    public bool KeepWaiting => !IsDone;
    public WebResult Result => _result;

    /// 0 when there was no reply.
    public int Status { get; private set; }
    public byte[] Reply { get; private set; } = [];
    public string ReplyText => System.Text.Encoding.UTF8.GetString(Reply);
    public string? Error { get; private set; }

    /// Of the reply, from 0 to 1; 0 while its length is unknown.
    public float Progress => IsDone ? 1 : _length > 0 ? Volatile.Read(ref _received) / (float)_length : 0;

    public IReadOnlyDictionary<string, string> ReplyHeaders => _replyHeaders;
    public string? ReplyHeader(string name) => _replyHeaders.GetValueOrDefault(name);

    /// Fails only on a second call; everything else ends in `Result`.
    public WebRequest Send()
    {
        if (_exchange is not null) throw new InvalidOperationException("A request is sent once.");
        if (TimeOut > 0) _stop.CancelAfter(TimeSpan.FromSeconds(TimeOut));
        _exchange = Task.Run(Exchange);
        return this;
    }

    public async Task<WebRequest> SendAsync()
    {
        Send();
        await _exchange!;
        return this;
    }

    public void Abort()
    {
        // Set before cancelling, because `Exchange` tells an abort from a timeout by this flag. An
        // abort before `Send` makes the later exchange end as `Aborted`; one after the end leaves
        // `Result` as it is.
        _isAborted = true;
        try { _stop.Cancel(); }
        catch (ObjectDisposedException) { }
    }

    private async Task Exchange()
    {
        var result = WebResult.Success;
        try
        {
            using var request = new HttpRequestMessage(new HttpMethod(Method), Url);
            if (Body is { Length: > 0 } body) request.Content = new ByteArrayContent(body);
            // The request's own collection refuses content headers such as Content-Type. They go
            // to the content, which is made empty where there is no body.
            foreach (var (name, value) in Headers)
                if (!request.Headers.TryAddWithoutValidation(name, value))
                    (request.Content ??= new ByteArrayContent([])).Headers.TryAddWithoutValidation(name, value);

            // Returns once the headers are in, so that the loop below can count the body for
            // `Progress`.
            using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, _stop.Token).ConfigureAwait(false);
            Keep(response.Headers);
            Keep(response.Content.Headers);
            _length = response.Content.Headers.ContentLength ?? -1;
            using var stream = await response.Content.ReadAsStreamAsync(_stop.Token).ConfigureAwait(false);
            using var whole = new MemoryStream();
            var buffer = new byte[64 * 1024];
            for (int count; (count = await stream.ReadAsync(buffer, _stop.Token).ConfigureAwait(false)) > 0; Interlocked.Add(ref _received, count))
                whole.Write(buffer, 0, count);
            // Reached only with the whole body: a break halfway leaves `Reply` empty and `Status`
            // 0, though `ReplyHeaders` may be filled.
            Reply = whole.ToArray();
            Status = (int)response.StatusCode;
        }
        catch (OperationCanceledException)
        {
            result = _isAborted ? WebResult.Aborted : WebResult.TimeOut;
            Error = _isAborted ? "Aborted" : "Request timeout";
        }
        catch (Exception error)
        {
            result = WebResult.ConnectionError;
            Error = error.Message;
        }
        // This volatile write comes last, so whoever sees `IsDone` also sees the finished `Reply`,
        // `Status` and `Error`.
        _result = result;
    }

    private void Keep(HttpHeaders headers)
    {
        foreach (var (name, values) in headers) _replyHeaders[name] = string.Join(", ", values);
    }

    public void Dispose()
    {
        if (!IsDone) Abort();
    }
}
