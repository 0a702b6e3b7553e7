namespace Core;

public static partial class CollectionExtensions
{
}
