using Game.Battle.Definitions;

namespace Game.Battle;

public sealed partial class PathMagic(MagicInstanceGo magicInstance, PathMagicDef def) : MagicBase(magicInstance, def.Power);
