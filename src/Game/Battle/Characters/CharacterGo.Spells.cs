namespace Game.Battle;

/// The spells that follow a character.
public abstract partial class CharacterGo
{
    public void AttachMagicInstance(MagicInstanceGo magic) => throw new NotImplementedException();
    public void RemoveMagicInstance(MagicInstanceGo magic) => throw new NotImplementedException();
    public void RemoveMagicInstances(bool doKill) => throw new NotImplementedException();
}
