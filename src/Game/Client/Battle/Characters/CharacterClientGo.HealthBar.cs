namespace Game.Battle;

public sealed partial class CharacterClientGo
{
    public static UiOwnerTypes GetUiOwnerType(CharacterGo character) => throw new NotImplementedException();
    public static UiOwnerAttitude GetUiOwnerAttitude(CharacterGo character) => throw new NotImplementedException();
    public static UiSpecialGfx GetUiSpecialGfx(CharacterGo character) => throw new NotImplementedException();
    public override void SetupHealthBar() => throw new NotImplementedException();
    public void SetGhostTargeted(bool isCursed) => throw new NotImplementedException();
}
