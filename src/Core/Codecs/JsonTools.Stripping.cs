namespace Core;

public static partial class JsonTools
{
}
