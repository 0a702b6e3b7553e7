/*
 * Gives out the instance only while it exists, and null otherwise.
 */
namespace Game.App;

public sealed partial class Bootstrap
{
    public static Bootstrap? Instance => _instance.Exists() ? _instance : null;
}
