/*
 * Lets callers read, but not set, whether instantiation has taken place.
 */
namespace Game.Floor;

public partial class InitTemplateWrapper
{
    public bool Instantiated => _instantiated;
}
