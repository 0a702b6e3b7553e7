/*
 * Keeps one entry for each type and address, with the asset, its error and the number of claims.
 * `Load` ties a handle to its entry; the file is read in the background, or on the calling thread
 * for `now`, and `AfterReading` then loads what the file needs. `OneLess` counts those needs down
 * until the loader can finish the asset, and `End` tells the waiting handles. No lock guards the
 * entries: background work only reads and posts back, and the rest belongs on the main thread. An
 * asset without claims stays until `Purge` or `LetGo` frees it.
 */
using Engine.Figures;

namespace Engine;

/// The assets of one host: what is loaded, what is loading, and who claims it.
public sealed class AssetStore
{
    /// <summary>
    /// A failed load keeps its entry, too: later handles get the same error without another read.
    /// </summary>
    private readonly Dictionary<(Type Type, string Address), AssetEntry> _entries = [];
    private readonly Dictionary<Type, AssetLoader> _loaders = [];
    private readonly MainThreadTasks _mainThread = Host.Current.Tasks;
    private int _reading;      // files in the background

    public AssetStore() : this(ContentIndex.Default) { }

    /// For tests: assets from another folder. Put it into the host with `SetPart`.
    public AssetStore(ContentIndex index)
    {
        Index = index;
        Register(new TextAssetLoader());
        Register(new MaterialLoader());
        Register(new TemplateLoader());
        Register(new PuppetMotionsLoader());
        Register(new SceneTemplateLoader());
        Register(new TextTableLoader());
        Register(new SoundClipLoader());
        Register(new DataLoader<SoundBank>(".bank"));
        Register(new DataLoader<TextSetup>(".setup"));
        var figures = new FigureLibrary(index);
        Register(new FigureLoader(figures));
        Register(new FigureMotionsLoader(figures));
        Register(new RoomLoader(figures));
        Register(new PropLoader(figures));
        Register(new SceneryLoader(figures));
    }

    public ContentIndex Index { get; }
    public IEnumerable<AssetLoader> Loaders => _loaders.Values;

    /// <summary>
    /// One loader for each type: a later one replaces the earlier. Entries made before keep the old
    /// one, which also frees their assets.
    /// </summary>
    public void Register(AssetLoader loader) => _loaders[loader.AssetType] = loader;

    internal THandle Load<THandle>(THandle handle, bool now) where THandle : AssetHandle
    {
        var entry = EntryOf(handle);
        handle.Entry = entry;
        entry.Claims++;
        if (entry.IsDone)
        {
            handle.Finish(entry.Asset, entry.Error);
            return handle;
        }
        entry.Waiting.Add(handle);
        // Only a task that is still `Created` gets started: a second handle to an entry that is
        // being read just waits along with the first.
        if (now) FinishNow(entry);
        else if (entry.Reading is { Status: TaskStatus.Created } reading)
        {
            Interlocked.Increment(ref _reading);
            reading.ContinueWith(_ =>
            {
                // Posted before the count goes down: once `AwaitReading` sees zero, the finished
                // reads are already queued for the main thread.
                _mainThread.Post(_ => AfterReading(entry), null);
                Interlocked.Decrement(ref _reading);
            }, TaskScheduler.Default);
            reading.Start(TaskScheduler.Default);
        }
        return handle;
    }

    /// <summary>
    /// Waits for the reads alone. What they posted has yet to run on the main thread, and may start
    /// more reads for its needs.
    /// </summary>
    internal void AwaitReading()
    {
        while (Volatile.Read(ref _reading) > 0) Thread.Sleep(1);
    }

    private AssetEntry EntryOf(AssetHandle handle)
    {
        // Two addresses of one file share its asset.
        var loader = _loaders.GetValueOrDefault(handle.AssetType);
        var file = loader is null ? null : Index.Find(handle.Address, loader.Extensions);
        // With the loader for `.txt`, `notes` and `notes.txt` both get the key `notes.txt`. What
        // isn't found is kept under the address as asked.
        var key = (handle.AssetType, file is null ? handle.Address : file.Part.Length == 0 ? file.Address : $"{file.Address}[{file.Part}]");
        if (_entries.TryGetValue(key, out var known)) return known;

        var entry = new AssetEntry(loader, file ?? new AssetFile(Index, handle.Address, "", ""));
        _entries[key] = entry;
        // Both failures end the entry before any handle waits: `Load` then finds it done and
        // passes the error on. Otherwise the task is made but not started, so that `Load` can
        // choose the thread.
        if (loader is null) End(entry, null, new AssetException($"Nothing registered loads a {handle.AssetType.Name}, as \"{handle.Address}\" should be."));
        else if (file is null) End(entry, null, new AssetException(Index.Explain(handle.Address, loader.Extensions)));
        else entry.Reading = new Task<object>(() => loader.ReadFile(file));
        return entry;
    }

    private void FinishNow(AssetEntry entry)
    {
        if (entry.Reading is { } reading)
        {
            // Waiting by the handle, unlike `Wait`, doesn't throw when the read has failed: the
            // error stays on the task for `AfterReading`.
            if (reading.Status == TaskStatus.Created) reading.RunSynchronously(TaskScheduler.Default);
            ((IAsyncResult)reading).AsyncWaitHandle.WaitOne();
            AfterReading(entry);
        }
        // A copy, since the last need to finish also finishes this entry, whose loader may call
        // `LetGo` and shorten the list.
        foreach (var need in entry.File.Needs.ToArray())
            if (need.Entry is { IsDone: false } needed) FinishNow(needed);
    }

    private void AfterReading(AssetEntry entry)
    {
        // `FinishNow` may have been here while the posted call was still queued: the second call
        // has nothing left to do.
        if (entry.Reading is not { } reading) return;
        entry.Reading = null;
        if (reading.Exception is { } error)
        {
            End(entry, null, error.InnerException);
            return;
        }

        // One more than the needs, for the loop itself. Two needs that are loaded already take 3
        // down to 1, and the call after the loop brings 0. Without it the loader could finish, and
        // change the list, while the loop still walks it.
        entry.NeedsLeft = entry.File.Needs.Count + 1;
        foreach (var need in entry.File.Needs)
        {
            // Subscribed before `Load`, which finishes the handle at once if the asset is there.
            // Failed needs count down, too.
            need.Completed += _ => OneLess(entry, reading.Result);
            // Entries that wait for each other would never reach zero: this need fails instead,
            // and claims nothing.
            if (EntryOf(need).Awaits(entry)) need.Finish(null, new AssetException($"{entry.File.Address} and {need.Address} need each other."));
            else Load(need, now: false);
        }
        OneLess(entry, reading.Result);
    }

    private static void OneLess(AssetEntry entry, object read)
    {
        if (--entry.NeedsLeft > 0) return;
        try { End(entry, entry.Loader!.FinishAsset(entry.File, read), null); }
        catch (Exception error) { End(entry, null, error); }
    }

    private static void End(AssetEntry entry, object? asset, Exception? error)
    {
        (entry.IsDone, entry.Asset, entry.Error) = (true, asset, error);
        if (error is AssetException) EngineConsole.Error(error.Message);
        else if (error is not null) EngineConsole.Error(error, entry.File.Address);

        // The entry is already marked as done: a handler that loads the same address gets its
        // result at once and doesn't join the list being walked.
        foreach (var handle in entry.Waiting) handle.Finish(asset, error);
        entry.Waiting.Clear();
    }

    /// Frees what nobody claims, and then what only that had claimed. Failures are forgotten with it, and may be tried again.
    public void Purge()
    {
        // Freeing an asset releases its needs, which may leave those unclaimed: passes repeat
        // until one frees nothing. Entries that are still loading stay, claimed or not.
        bool freed;
        do
        {
            freed = false;
            foreach (var (key, entry) in _entries.ToArray())
            {
                if (!entry.IsDone || entry.IsClaimed) continue;
                Free(key, entry);
                freed = true;
            }
        }
        while (freed);
        Host.Current.Screen.ArtWasFreed();
    }

    /// For a loader that has made something of a large asset and needs it no more: it is freed at once, unless others claim it.
    public void LetGo(AssetFile file, AssetHandle need)
    {
        // Off the list first, or `Free` would release it again when the asset itself goes.
        file.Needs.Remove(need);
        need.Release();
        if (need.Entry is { IsDone: true, IsClaimed: false } entry) Free(_entries.First(known => known.Value == entry).Key, entry);
    }

    private void Free((Type, string) key, AssetEntry entry)
    {
        _entries.Remove(key);
        // A failed entry has no asset for the loader to free, but still releases its needs.
        if (entry.Asset is { } asset) Host.Guard(entry.Loader!, loader => loader.FreeAsset(asset));
        foreach (var need in entry.File.Needs) need.Release();
    }
}

/// Says what is wrong with an asset in words for whoever authored it.
public sealed class AssetException(string message) : Exception(message);
