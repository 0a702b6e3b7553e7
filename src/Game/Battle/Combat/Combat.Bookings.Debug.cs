/*
 * Draws a line from attacker to defender for each booking whose defender still exists, red where
 * the booked sum is enough to kill.
 */
using Game.Floor;

namespace Game.Battle;

/// Bookings as developers see them.
public partial class Combat
{
    public void DebugDraw()
    {
        if (!DebugGlobals.ShowDamageBookings) return;
        foreach (var booking in _damageBookings.Values)
        {
            if (booking.Defender is not { } defender || !defender.Exists()) continue;
            // A spell's line starts at its caster, if it has one. Without a known attacker the
            // line has no length and only the circle shows.
            var from = booking.Attacker switch
            {
                CharacterGo character => character.Position,
                MagicInstanceGo spell => spell.Source?.Position ?? spell.Position,
                _ => defender.Position,
            };
            var color = IsBookedToDie(defender) ? Color.Red : Color.Yellow;
            DebugTools.DrawLine(from, defender.Position, color);
            DebugTools.DrawCircle(defender.Position, 16, color);
        }
    }
}
