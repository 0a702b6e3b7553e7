using Game.Battle.Definitions;

namespace Game.Battle;

public sealed partial class SummonMagic(MagicInstanceGo magicInstance, SummonMagicDef def) : MagicBase(magicInstance, def.Power);
