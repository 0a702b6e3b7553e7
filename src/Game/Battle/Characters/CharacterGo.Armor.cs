namespace Game.Battle;

/// Armour takes a hit before the hit points do.
public abstract partial class CharacterGo
{
    /// Less than what is there changes nothing.
    public void ReceiveArmor(float armor)
    {
        AssertIsServer();
        if (_alive != AliveState.Alive || armor <= Armor) return;
        _armor.SetNewCapacity(Math.Max(CalculateCharacterArmor(), armor));
        _armor.Set(armor);
    }

    public void RecalculateAndRefillArmor(string debugReason)
    {
        AssertIsServer();
        if (_alive != AliveState.Alive) return;
        _armor.SetNewCapacity(CalculateCharacterArmor());
        _armor.SetToCapacity();
    }

    public void SetArmorToZero(string debugReason)
    {
        AssertIsServer();
        if (_alive == AliveState.Alive) _armor.SetNewCapacity(0);
    }
}
