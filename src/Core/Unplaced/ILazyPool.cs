namespace Core;

/// A pool, whatever it lends.
public interface ILazyPool;

/// An object that clears itself when it comes back to its pool.
public interface ILazyPoolMember<T>
{
    void LazyPoolReset();
}
