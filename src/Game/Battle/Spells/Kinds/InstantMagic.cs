using Game.Battle.Definitions;

namespace Game.Battle;

public sealed partial class InstantMagic(MagicInstanceGo magicInstance, InstantMagicDef def) : MagicBase(magicInstance, def.Power);
