/*
 * Sets out how services differ on logout and sign-in: guests count as signed in and can't log out,
 * while Android asks its platform.
 */
namespace Game.Backend;

public sealed partial class AndroidGameService
{
    public static bool IsSupported() => true;
    public bool LogoutSupported => true;
    public bool IsAuthenticated() => Platform.IsAuthenticated;
}

public sealed partial class GuestGameService
{
    public static bool IsSupported() => true;
    public bool LogoutSupported => false;
    public bool IsAuthenticated() => true;
}

public partial interface IGameService
{
    bool LogoutSupported { get; }
    bool IsAuthenticated();
}
