/*
 * Changes definitions by mods through rules made from field names. Apply looks up the rules for
 * the pair of types, or has MakeRules build them by reflection, and runs them in order. Plain
 * fields get a rule from RuleFor, nested mods one from NestedRule, which clones what is held and
 * calls its Modify. Each plain rule acts on one ModType and ignores the others, so the caller
 * chooses which part of a mod takes effect.
 */
using System.Collections.Concurrent;
using System.Reflection;
using ModType = Game.Battle.IModdableDef.ModType;

namespace Game.Battle;

/// How the fields of a mod change those of a definition, by their names:
/// `Speed` replaces `Speed` where it is set, `Speed_Multiplier` and `Speed_Addition` change it, `AdditionalIds` joins `Ids`,
/// and `PowerMod`, or a mod called as the field itself, changes a clone of what the field holds.
public static class ModRules
{
    private static readonly ConcurrentDictionary<(Type Definition, Type Mod), Rule[]> Known = [];

    private delegate void Rule(object definition, object mod, ModType type);

    /// <summary>
    /// Writes into the definition itself, so it has to be a clone already.
    /// </summary>
    public static void Apply(IModdableDef definition, IModdableDef.IModDef mod, ModType type)
    {
        foreach (var rule in Known.GetOrAdd((definition.GetType(), mod.GetType()), MakeRules)) rule(definition, mod, type);
    }

    private static Rule[] MakeRules((Type Definition, Type Mod) pair)
    {
        // A fresh mod shows what its fields hold when nothing is imposed, so a mod type needs a
        // constructor without parameters.
        var unset = Activator.CreateInstance(pair.Mod)!;
        var fields = pair.Mod.GetFields(BindingFlags.Public | BindingFlags.Instance).Where(field => !field.IsDefined(typeof(NotImposedAttribute))).ToArray();

        // Nested mods come last: they change what an override has put there.
        return [.. fields.Where(field => !IsMod(field)).Select(field => RuleFor(pair.Definition, field, field.GetValue(unset))),
            .. fields.Where(IsMod).Select(field => NestedRule(pair.Definition, field))];
    }

    /// <summary>
    /// An array of mods counts as a mod too, by the type of its elements.
    /// </summary>
    private static bool IsMod(FieldInfo field) => typeof(IModdableDef.IModDef).IsAssignableFrom(field.FieldType.GetElementType() ?? field.FieldType);

    /// <summary>
    /// The first match wins, with the exact name before the endings. A field that matches nothing
    /// throws when the pair is first used, so a misspelt name is noticed.
    /// </summary>
    private static Rule RuleFor(Type definition, FieldInfo from, object? unset)
    {
        if (Target(definition, from.Name) is { } same && Fits(same, from)) return OverrideRule(same, from, unset);
        // With `BaseDamage_Multiplier` at 1.5, a BaseDamage of 40 becomes 60. The mod's default of
        // 1 changes nothing, so no test for unset is needed.
        if (Target(definition, from.Name, "_Multiplier") is { } multiplied)
            return (target, mod, type) => { if (type == ModType.ModifyMultiplicative)
                multiplied.SetValue(target, (float)multiplied.GetValue(target)! * (float)from.GetValue(mod)!); };
        if (Target(definition, from.Name, "_Addition") is { } added)
            return (target, mod, type) => { if (type == ModType.ModifyAdditive)
                added.SetValue(target, (float)added.GetValue(target)! + (float)from.GetValue(mod)!); };
        if (from.Name.StartsWith("Additional") && Target(definition, from.Name["Additional".Length..]) is { } list)
            return (target, mod, type) => { if (type == ModType.ModifyAdditive) Join(list, target, (Array?)from.GetValue(mod)); };
        throw new NotSupportedException($"{from.Name} of {from.DeclaringType} matches no field of {definition.Name}.");
    }

    /// <summary>
    /// Cuts the ending off the name and looks for the rest, whatever its case; null if the name
    /// lacks the ending or no public field fits.
    /// </summary>
    private static FieldInfo? Target(Type definition, string name, string ending = "") =>
        name.EndsWith(ending) ? definition.GetField(name[..^ending.Length], BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase) : null;

    /// <summary>
    /// A mod writes a bool as SerializableBool3, which can also be unset.
    /// </summary>
    private static bool Fits(FieldInfo target, FieldInfo from) =>
        target.FieldType == from.FieldType || target.FieldType == typeof(bool) && from.FieldType == typeof(SerializableBool3);

    private static Rule OverrideRule(FieldInfo target, FieldInfo from, object? unset)
    {
        bool emptyCounts = from.IsDefined(typeof(EmptyCountsAttribute));
        return (definition, mod, type) =>
        {
            if (type != ModType.Override || from.GetValue(mod) is not { } value || !IsSet(value, unset, emptyCounts)) return;
            target.SetValue(definition, value is SerializableBool3 truth ? (bool)truth : value);
        };
    }

    /// <summary>
    /// Other values count as set when they differ from the mod's default: a BaseDamage of 0 is
    /// imposed, Unset.Float is not. A value equal to the default can't be imposed.
    /// </summary>
    private static bool IsSet(object value, object? unset, bool emptyCounts) => value switch
    {
        string text => text.Length > 0,
        Array list => emptyCounts || list.Length > 0,
        VfxRefDef effect => effect.IsSet,
        SoundDef sound => sound.IsSet,
        VfxSetupDef effect => effect.IsSet,
        PathDef path => path.PathPoints is { Length: > 0 },
        SerializableBool3 truth => truth.HasValue,
        _ => !value.Equals(unset),
    };

    /// <summary>
    /// Builds a new array, old items first, because a shallow clone shares its arrays with the
    /// authored definition. Where there were none, the mod's own array is put in, so it must not be
    /// written to later.
    /// </summary>
    private static void Join(FieldInfo list, object definition, Array? more)
    {
        if (more is not { Length: > 0 }) return;
        if (list.GetValue(definition) is Array { Length: > 0 } old)
        {
            var joined = Array.CreateInstance(list.FieldType.GetElementType()!, old.Length + more.Length);
            old.CopyTo(joined, 0);
            more.CopyTo(joined, old.Length);
            more = joined;
        }
        list.SetValue(definition, more);
    }

    private static Rule NestedRule(Type definition, FieldInfo from)
    {
        if (from.FieldType.IsArray)
        {
            // The list is found by its plural: `PowerMods` changes `Powers`.
            var list = Target(definition, from.Name.Replace("Mods", "s"))!;
            return (target, mod, type) =>
            {
                if (from.GetValue(mod) is Array mods && list.GetValue(target) is Array old) list.SetValue(target, ModifiedList(old, mods, type));
            };
        }
        var held = Target(definition, from.Name) ?? Target(definition, from.Name, "Mod")!;
        return (target, mod, type) =>
        {
            // Nothing happens where the definition holds null: a nested mod changes what is there
            // and creates nothing.
            if (from.GetValue(mod) is IModdableDef.IModDef nested && held.GetValue(target) is IModdableDef old)
                held.SetValue(target, Modified(old, nested, type));
        };
    }

    /// <summary>
    /// Mods and definitions are paired by index. With three definitions and two mods the third
    /// stays as it is and shared; surplus mods are ignored.
    /// </summary>
    private static Array ModifiedList(Array old, Array mods, ModType type)
    {
        var changed = (Array)old.Clone();
        for (int i = 0; i < Math.Min(old.Length, mods.Length); i++)
            if (mods.GetValue(i) is IModdableDef.IModDef mod && old.GetValue(i) is IModdableDef definition)
                changed.SetValue(Modified(definition, mod, type), i);
        return changed;
    }

    /// <summary>
    /// The clone keeps the change away from others that share the held definition.
    /// </summary>
    private static IModdableDef Modified(IModdableDef definition, IModdableDef.IModDef mod, ModType type)
    {
        var clone = definition.Clone();
        clone.Modify(mod, type);
        return clone;
    }
}
