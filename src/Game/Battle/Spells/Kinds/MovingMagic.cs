using Game.Battle.Definitions;

namespace Game.Battle;

public sealed partial class MovingMagic(MagicInstanceGo magicInstance, MovingMagicDef def) : MagicBase(magicInstance, def.Power);
