using System.Collections.Concurrent;
using Game.Floor;

namespace Game.Backend;

/// The publisher's accounts: signs the player in on a web page over the game, and shows their profile there.
public sealed partial class ZarvoAccount : Component
{
    private static readonly ConcurrentQueue<Action> sEventQueue = new();

    private Authenticator? _authenticator;
    private Profile? _profile;

    public static string Version => "1.0.0";

    protected override void OnFirstFrame() => AccountTokens.Start();

    /// What is posted meanwhile runs, too.
    protected override void Update()
    {
        while (sEventQueue.TryDequeue(out var happening)) happening();
    }

    protected override void OnDestroyed()
    {
        _authenticator?.Dispose();
        _profile?.Dispose();
        (_authenticator, _profile) = (null, null);
        ClearEventQueue();
    }

    /// From any thread.
    public static void PostEvent(Action callback) => sEventQueue.Enqueue(callback);
    public static void ClearEventQueue() => sEventQueue.Clear();

    public Task<Result> PrepareAuthenticationViewAsync(IdentitySessionParameters parameters, string? locale)
    {
        _authenticator ??= new Authenticator(parameters);
        AccountTokens.Locale = locale;
        return _authenticator.PrepareAuthenticationViewAsync();
    }

    public Task<Result> ShowAuthenticationViewAsync() =>
        _authenticator?.ShowAuthenticationViewAsync() ?? Task.FromResult(new Result(Result.ResultCode.NetworkError, "Authenticator not ready"));
}
