/*
 * Declares the service supported, with logout, and asks the platform about sign-in.
 */
namespace Game.Backend;

public sealed partial class AndroidGameService
{
    public static bool IsSupported() => true;
    public bool LogoutSupported => true;
    public bool IsAuthenticated() => Platform.IsAuthenticated;
}
