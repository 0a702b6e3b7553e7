using System.Collections;

namespace Game.Battle;

/// Goes through everything that a definition holds.
public static class DefinitionWalk
{
    /// Each object, text, number and so on, with the way to it: "RegularAttack.Triggers[0].Vfx". Objects come before what they hold.
    public static IEnumerable<(string Entry, object Value)> Through(object definition, string entry = "")
    {
        yield return (entry, definition);
        if (definition is string) yield break;
        if (definition is IList list)
        {
            for (int i = 0; i < list.Count; i++)
                if (list[i] is { } item)
                    foreach (var below in Through(item, $"{entry}[{i}]")) yield return below;
            yield break;
        }
        var shape = DefinitionShape.Of(definition.GetType());
        if (!shape.IsObject) yield break;
        foreach (var field in shape.Fields.Values)
            if (field.GetValue(definition) is { } value)
                foreach (var below in Through(value, entry.Length == 0 ? field.Name : $"{entry}.{field.Name}")) yield return below;
    }
}
