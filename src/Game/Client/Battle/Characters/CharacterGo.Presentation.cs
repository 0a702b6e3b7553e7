namespace Game.Battle;

/// What a player sees around a character: bars, markers and effects.
public abstract partial class CharacterGo
{
    public virtual void SetupHealthBar() => throw new NotImplementedException("Only a client's copy has a health bar.");
    public void ShowHealthAndLevelBar(bool show) => throw new NotImplementedException();
    public void ShowChargeIndicator(bool show) => _hideChargeIndicator = !show;
    public void SetVisible(bool visible) => throw new NotImplementedException();
    public void SetTargetVfx() => throw new NotImplementedException();
    public void ClearTargetVfx() => throw new NotImplementedException();
    public void SetNotTargeted() { }
    public void ClearNotTargeted() { }
}
