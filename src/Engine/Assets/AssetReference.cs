namespace Engine;

/// An address that a component keeps to load from later. Written in a template as the address alone, and checked there.
public class AssetReference(string address)
{
    public string Address { get; } = address;
    public bool IsSet => Address.Length > 0;

    public AssetHandle<T> Load<T>() where T : class => Assets.Load<T>(Address);

    public override string ToString() => Address;
}
