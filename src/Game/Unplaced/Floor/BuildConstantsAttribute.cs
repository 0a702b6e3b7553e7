namespace Game.Floor;

/// Marks a class whose constants the build writes into the named file.
[AttributeUsage(AttributeTargets.Class)]
public sealed class BuildConstantsAttribute(string sourceFilePath) : Attribute
{
    public readonly string sourceFilePath = sourceFilePath;
}
