namespace Core;

public static partial class GeomTools
{
}
