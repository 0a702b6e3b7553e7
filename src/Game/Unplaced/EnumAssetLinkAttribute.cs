namespace Game.Floor;

/// Says which enumeration definition a reference class selects from.
[AttributeUsage(AttributeTargets.Class)]
public sealed class EnumAssetLinkAttribute(string underlyingAssetGuid) : Attribute
{
    public string UnderlyingAssetGuid { get; } = underlyingAssetGuid;
}
