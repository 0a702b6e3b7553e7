namespace Game.Battle;

/// How an effect is played on a character.
public sealed class VfxSetupDef
{
    public VfxRefDef Vfx;
    public bool AttachToCharacter = true;
    public string AttachPoint = "";
    public bool DisplayUnder, FlipX, FlipY;
    public Haptic Haptic;

    public bool IsSet => Vfx.IsSet || Haptic != Haptic.None;
}

/// How strongly the device vibrates along with an effect.
public enum Haptic { None, Small, Medium, Large }
