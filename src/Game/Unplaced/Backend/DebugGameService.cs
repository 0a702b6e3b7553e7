/*
 * Signs in with a name kept in the save game. The name is read afresh on each use, so a change
 * takes effect at once. InitAsync answers null for success and an error text when the name is
 * blank.
 */
using Game.Backend.Sdk;
using Game.Floor;

namespace Game.Backend;

/// Signs developers in by the name that they typed.
public sealed class DebugGameService : IGameService
{
    public enum PlatformKind { Emulator, Android, Ios, Unknown, Guest }

    /// <summary>
    /// A missing save game reads as an empty name.
    /// </summary>
    private static string LoginName => Rozaru.SaveGame.Get()?.Load().Dev.Login.Name ?? "";

    public static bool IsSupported() => !string.IsNullOrWhiteSpace(LoginName);

    public PlatformKind Platform => PlatformKind.Emulator;
    public LocalizedKey ServiceName { get; } = LocalizationEntries.UI_DUMMY_GAME_SERVICE;
    public bool LogoutSupported => true;
    public bool IsAuthenticated() => LoginName.Length > 0;
    public Task<string?> InitAsync() => Task.FromResult(IsSupported() ? null : "Dev.Login is empty");

    public async Task<(NetworkCredentials? Credentials, string? Error)> GetNetworkCredentialsAsync()
    {
        // The delay makes the answer arrive later, so callers really have to await it.
        await Task.Delay(TimeSpan.FromSeconds(0.1));
        return (DummyNetworkCredentialsBuilder.Create(LoginName), null);
    }

    public Task LogoutAsync()
    {
        if (Rozaru.SaveGame.Get() is { } savegame)
        {
            // Emptying the name is the whole logout, since IsAuthenticated looks at nothing else;
            // saving makes it last.
            savegame.Load().Dev.Login.Name = "";
            savegame.Save();
        }
        return Task.CompletedTask;
    }
}
