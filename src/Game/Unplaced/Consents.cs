/*
 * Reports the local consent cache as not checked until it is set, then as loaded.
 */
namespace Game.Backend.Sdk;

public sealed partial class Consents
{
    public static LocalCacheState CacheState => _cache is null ? LocalCacheState.NotChecked : LocalCacheState.Loaded;

    public enum LocalCacheState { NotChecked, NotPresent, Loaded }
}
