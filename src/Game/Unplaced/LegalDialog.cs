/*
 * Hands the session to derived dialogs; it is set on construction and has no setter.
 */
namespace Game.Backend.Sdk;

public abstract partial class LegalDialog
{
    protected Session Session { get; } = session;
}
