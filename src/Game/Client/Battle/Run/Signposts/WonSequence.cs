using Game.Battle;
using Game.Floor;

namespace Game.Client;

/// Says at the end of a dungeon that it is won, and whom the heroes have beaten.
public sealed class WonSequence : RibbonSequence
{
    protected override void Announce(GameModePlacementRpg run, LocalizedKey? boss)
    {
        if (boss is not null) Show("Cleared", Text("BannerText", boss, 100), Text("Below", LocalizationEntries.ANIM_BOSS_BEATEN, 60));
        else Show("Cleared", Text("Victorious", LocalizationEntries.ANIM_COMPLETE, 100));
    }
}
