/*
 * Hands BattleScene the setting name crypt and ten fighters, built once per scene object from
 * constants.
 */
namespace Gallery;

/// A boss and his followers in the torch-lit crypt.
public sealed class Crypt() : BattleScene("crypt")
{
    /// <summary>
    /// Everybody stands at height 0. The two hushlets and the two knitwicks are separate entries
    /// that differ in place and turn.
    /// </summary>
    protected override IReadOnlyList<Fighter> Fighters { get; } =
    [
        new("tollgrim", new(10, 0, -350), 4, "Attack", 0.4f),
        new("odo", new(-10, 0, 84), 174, "CombatStand", 0.1f),
        new("hulda", new(-240, 0, -154), 120, "Attack", 0.45f),
        new("tansy", new(260, 0, 434), 196, "Attack", 0.54f),
        new("ambrose", new(-230, 0, 434), 165, "Attack", 0.5f),
        new("nix", new(220, 0, -112), 235, "Attack", 0.17f),
        new("hushlet", new(-340, 0, -420), 20, "CombatRun", 0.2f),
        new("hushlet", new(360, 0, -378), -30, "Attack", 0.2f),
        new("knitwick", new(340, 0, 168), -60, "CombatRun", 0.05f),
        new("knitwick", new(-350, 0, 182), 60, "CombatRun", 0.15f),
    ];
}
