/*
 * Carries the name of a type definition, which is empty rather than null unless an initializer
 * sets it.
 */
namespace Game.Backend.Sdk;

public partial record ContentElement
{
    public string TypeDefinitionName { get; init; } = "";
}
