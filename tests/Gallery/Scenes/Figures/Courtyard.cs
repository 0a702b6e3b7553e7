/*
 * Gives BattleScene the setting name courtyard and a fixed cast for it: one entry per fighter with
 * figure, place, turn, motion and a last number, plus a look for the one that passes it.
 */
using Engine.Figures;

namespace Gallery;

/// Thirteen figures in the mossy courtyard.
public sealed class Courtyard() : BattleScene("courtyard")
{
    /// <summary>
    /// The initializer runs before BattleScene's constructor, so the list is there as soon as the
    /// base can read it. A name may repeat, as grubbin does.
    /// </summary>
    protected override IReadOnlyList<Fighter> Fighters { get; } =
    [
        new("odo", new(-50, 0, 14), 112, "Attack", 0.26f),
        new("hulda", new(-310, 0, 70), 140, "Attack", 0.36f),
        new("tansy", new(270, 0, 462), 196, "Attack", 0.54f),
        new("ambrose", new(-240, 0, 490), 168, "Attack", 0.5f),
        new("nix", new(120, 120, 266), 180, "Slingshot", 0.06f),
        new("grubbin", new(90, 0, -35), -72, "Death", 0.07f, FigureLook.Hit),
        new("grubbin", new(230, 0, -154), -24, "CombatRun", 0.1f),
        new("grubbin", new(360, 0, 56), -50, "Attack", 0.15f),
        new("mossback", new(-230, 0, -210), -4, "Attack", 0.36f),
        new("sporrel", new(10, 0, -546), 10, "Attack", 0.46f),
        new("sporrel", new(300, 0, -490), -12, "Attack", 0.4f),
        new("knitwick", new(0, 0, -294), 10, "CombatRun", 0.1f),
        new("hushlet", new(390, 0, -280), -30, "CombatStand", 0.2f),
    ];
}
