namespace Game.Battle;

/// What a bot knows of its spells and heroes. Times in seconds.
public sealed partial class BotData;
