using Game.Battle.Definitions;

namespace Game.Battle;

public sealed partial class ArrowMagic(MagicInstanceGo magicInstance, ArrowMagicDef def) : MagicBase(magicInstance, def.Power);
