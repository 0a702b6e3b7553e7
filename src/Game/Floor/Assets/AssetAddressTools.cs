/*
 * Loads templates by address and makes objects of them under a parent, either while the caller
 * waits or with a callback. Both ways report a failed load through ReportFailure, leave the making
 * to Instantiate and release the load afterwards. A failure gives null, but the callback isn't
 * called at all once the load was cancelled or the parent is gone.
 */
using Proto.Vantor;

namespace Game.Floor;

/// Asks for assets by address, and makes objects of templates.
public static partial class AssetAddressTools
{
    /// Lets whoever began a load call it off.
    public sealed class AsyncOpFlags
    {
        public bool IsCancelled { get; private set; }
        /// <summary>
        /// The load itself runs on; the flag is looked at when it completes.
        /// </summary>
        public void Cancel() => IsCancelled = true;
    }

    /// The address itself when it names something.
    public static string? GetResourceLocationBlocking(string addr)
    {
        if (Engine.Assets.Has(addr)) return addr;
        Log.AssetAddresses?.Warning($"No asset found at address {addr}");
        return null;
    }

    /// Calls back with the object or its component; with none when the template can't be had or lacks it.
    public static AsyncOpFlags? LoadAndInstantiateTemplateAsync<T>(string addr, Transform? parent, Action<T?>? fnCompletion) where T : class
    {
        // With nobody to tell or nowhere to put the object, nothing is loaded and there are no
        // flags to return.
        if (fnCompletion is null || parent is null) return null;
        var flags = new AsyncOpFlags();
        var load = Engine.Assets.Load<Template>(addr);
        load.Completed += _ =>
        {
            if (parent.Exists() && !flags.IsCancelled)
            {
                if (load.Result is null) ReportFailure(addr, load.Error);
                fnCompletion(Instantiate<T>(load.Result, parent));
            }
            // Released after a cancel as well, and not before Instantiate has used the result.
            load.Release();
        };
        return flags;
    }

    public static T? LoadAndInstantiateTemplateBlocking<T>(TemplateRef template, Transform parent) where T : class =>
        LoadAndInstantiateTemplateBlocking<T>(template.Address, parent);

    public static T? LoadAndInstantiateTemplateBlocking<T>(string addr, Transform parent) where T : class
    {
        Log.AssetAddresses?.Log($"Waiting for the load of {addr}");
        // An unknown address ends here with a warning, without the error report that a failed load
        // brings.
        if (GetResourceLocationBlocking(addr) is null) return null;
        var load = Engine.Assets.LoadNow<Template>(addr);
        if (load.Result is null) ReportFailure(addr, load.Error);
        var made = Instantiate<T>(load.Result, parent);
        // A failed load was reported above, so the missing component is blamed only on a template
        // that did arrive.
        if (made is null && load.Result is not null) Log.AssetAddresses?.Error($"The template at {addr} has no {typeof(T).Name}");
        load.Release();
        Log.AssetAddresses?.Log($"Completed the load of {addr}");
        return made;
    }

    private static T? Instantiate<T>(Template? template, Transform parent) where T : class
    {
        if (template is null) return null;
        // A SceneObject is what the template itself makes, so no component is looked for.
        if (typeof(T) == typeof(SceneObject)) return template.Instantiate(parent) as T;
        // The prototype is asked first, so that no object lacking the component is left under the
        // parent.
        return template.Prototype.Get<T>() is null ? null : template.Instantiate<T>(parent);
    }

    private static void ReportFailure(string addr, Exception? error) =>
        ErrorBroker.SilentClientError(ErrorBroker.ClientErrorCode.ResourceError,
            $"Unable to load template {addr}" + (error is null ? ", no error was reported" : ""), error);
}
