using Engine;

namespace Core;

/// The address of a template whose object carries a component of one type. Loading and instantiating give that component.
public partial class ComponentReference<TComponent>(string guid) : AssetReference(guid) where TComponent : class;

