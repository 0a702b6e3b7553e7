namespace Game.Meta;

/// Names a template of a card.
public sealed class CardBasicAssetReference(string guid) : ComponentReference<CardBasic>(guid);
