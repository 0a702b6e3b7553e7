using Game.Meta;

namespace Game.Unplaced;

/// Names a template of a card.
public sealed class CardBasicAssetReference(string guid) : ComponentReference<CardBasic>(guid);
