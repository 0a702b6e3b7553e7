namespace LocalBackend;

/// What the player should hear about their files.
public enum StoreTrouble
{
    Unreadable,      // can't be opened: nobody can play until it can
    Newer,           // written by a later version of the game
    Full,            // the disk takes no more: the player goes on, and each call tries again
    Unwritable,      // the same with a folder that is locked
    Taken,           // another game plays with it
    Restored,        // damaged: the last good copy took its place
    Lost,            // damaged, like the copy: set aside, and the player begins anew
    Gone,            // like the copy, though the player had played
}

/// The documents can't be read or written now. Nothing has changed, and the same call may succeed later.
public sealed class StoreException(StoreTrouble trouble, string path, string reason) : Exception($"{trouble}: {path}: {reason}")
{
    public StoreTrouble Trouble { get; } = trouble;
    public string Path { get; } = path;
}
