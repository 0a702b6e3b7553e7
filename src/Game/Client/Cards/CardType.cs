namespace Game.Client;

/// What kind of thing a card shows. `Unknown` is one whose exact thing is not known yet.
public enum CardType { Hero, Spell, Chest, HeroSkin, PlayerIcon, PlayerIconFrame, LevelBoost, GameCurrency, TimeDuration, Perk, Unknown }
