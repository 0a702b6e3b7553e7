/*
 * Answers the opposite of `IsValid`, so both follow the same rule.
 */
namespace Game.Floor;

public partial struct EnumId
{
    public bool IsInvalid => !IsValid;
}
