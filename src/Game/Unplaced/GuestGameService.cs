/*
 * Reports guests as supported and authenticated, without a logout.
 */
namespace Game.Backend;

public sealed partial class GuestGameService
{
    public static bool IsSupported() => true;
    public bool LogoutSupported => false;
    public bool IsAuthenticated() => true;
}
