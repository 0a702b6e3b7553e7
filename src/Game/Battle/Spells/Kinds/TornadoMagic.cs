using Game.Battle.Definitions;

namespace Game.Battle;

public sealed partial class TornadoMagic(MagicInstanceGo magicInstance, TornadoMagicDef def) : MagicBase(magicInstance, def.Power);
