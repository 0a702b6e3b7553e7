using Engine;

namespace Core;

/// One row of a map: the number of an enumeration's member, and what stands for it.
[Authored]
public sealed class EnumObjectProperty
{
    public int lookup;
    public Component? value;
}

/// An authored map from the members of an enumeration to components.
[Authored]
public sealed class EnumToObjectMap<TEnum, TObject> where TEnum : struct, Enum where TObject : class
{
    public EnumObjectProperty[] enumValueList = [];

    /// The first row counts.
    public TObject? FindValue(TEnum e)
    {
        int number = e.ToInt();
        return Array.Find(enumValueList, row => row.lookup == number)?.value as TObject;
    }
}
