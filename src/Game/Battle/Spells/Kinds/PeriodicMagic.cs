using Game.Battle.Definitions;

namespace Game.Battle;

public sealed partial class PeriodicMagic(MagicInstanceGo magicInstance, PeriodicMagicDef def) : MagicBase(magicInstance, def.Power);
