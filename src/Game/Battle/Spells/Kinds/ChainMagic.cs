using Game.Battle.Definitions;

namespace Game.Battle;

public sealed partial class ChainMagic(MagicInstanceGo magicInstance, ChainMagicDef def) : MagicBase(magicInstance, def.Power);
