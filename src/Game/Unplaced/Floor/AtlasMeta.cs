/*
 * Holds two lists of strings that start empty rather than null.
 */
namespace Game.Floor;

[Authored]
public sealed class AtlasMeta
{
    public List<string> SrcStuff = [], MetaStuff = [];
}
