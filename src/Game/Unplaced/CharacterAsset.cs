namespace Game.Battle;

public sealed partial class CharacterAsset
{
    [NotAuthored] public Texture? ColorRemapTexture;            // none: figures bring their colours
}
