using Game.Battle.Definitions;

namespace Game.Battle;

public sealed partial class TriggerMagic(MagicInstanceGo magicInstance, TriggerMagicDef def) : MagicBase(magicInstance, def.Power);
