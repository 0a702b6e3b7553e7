using Engine;

namespace Gallery;

/// One facility to look at and to try out. A class that implements this is in the gallery, by its own name.
public interface IGalleryScene
{
    /// Builds the scene in a fresh host.
    void Open(Host host);

    /// What a visitor does, and what must come of it.
    void Visit(Visitor visitor);
}
