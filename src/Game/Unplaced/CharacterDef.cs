/*
 * Holds a character's colour as hex text, white unless set.
 */
namespace Game.Battle;

public sealed partial class CharacterDef
{
    public string Color = "#ffffff";
}
