namespace Game.Battle;

public sealed partial class TriggeredActComponentDef
{
    public AudioEventComponentDef? AudioEvent;
}

/// Abilities may have one. Acts play `Sfx`.
public sealed class AudioEventComponentDef;
