/*
 * Holds scheduled notifications in a list that is read from a JSON file at creation and written
 * back whole after each change. A setting picks the one that the game pretends to have been opened
 * by.
 */
using System.Text.Json;

namespace Game.Floor;

/// Keeps what a phone would keep, in a file that developers can read. Nothing is shown.
public sealed class SimulatedNotifications : DeviceNotifications
{
    private const string FileName = "notifications.json";

    private static readonly JsonSerializerOptions _format = new() { WriteIndented = true };

    /// <summary>
    /// Filled before the constructor's body runs, which searches it.
    /// </summary>
    private readonly List<DeviceNotification> _scheduled = Read();
    /// <summary>
    /// Not kept in the file, so each new instance has to ask for permission again.
    /// </summary>
    private bool _isPermitted;

    /// <summary>
    /// The first entry whose Data equals the setting, or null when none does.
    /// </summary>
    public SimulatedNotifications() => LastRespondedNotification = _scheduled.Find(known => known.Data == Settings.SimulatedNotifications);

    public IReadOnlyList<DeviceNotification> Scheduled => _scheduled;
    public override bool Initialized => _isPermitted;
    public override DeviceNotification? LastRespondedNotification { get; }

    public override void RequestPermission() => _isPermitted = true;
    public override DeviceNotification CreateNotification() => new();

    public override void CancelNotification(int id)
    {
        // Removes all entries with this id, and leaves the file alone when there were none.
        if (_scheduled.RemoveAll(known => known.Id == id) > 0) Write();
    }

    public override void ScheduleNotification(DeviceNotification notification)
    {
        // An id already in the list is not replaced; both entries stay until the id is cancelled.
        _scheduled.Add(notification);
        Write();
    }

    private static List<DeviceNotification> Read()
    {
        string path = GameFiles.PathOf(FileName);
        try { return File.Exists(path) ? JsonSerializer.Deserialize<List<DeviceNotification>>(File.ReadAllBytes(path)) ?? [] : []; }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            // An unreadable file counts as empty, and the next change overwrites it.
            EngineConsole.Error(error, path);
            return [];
        }
    }

    private void Write()
    {
        // When writing fails, the list in memory keeps the change and the game goes on.
        try { GameFiles.Replace(GameFiles.PathOf(FileName), JsonSerializer.SerializeToUtf8Bytes(_scheduled, _format)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { EngineConsole.Error(error, FileName); }
    }
}
