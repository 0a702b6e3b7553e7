namespace Game.Client;

public sealed partial class CharacterModel
{
}
