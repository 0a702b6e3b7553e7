/*
 * Renames a player in place; being a struct, other copies keep the old name.
 */
namespace Game.Meta;

public partial record struct ChatPlayerInfo
{
    public void SetDisplayName(string newName) => displayName = newName;
}
