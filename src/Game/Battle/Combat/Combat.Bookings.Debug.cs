using System.Globalization;
using System.Text;
using Game.Floor;

namespace Game.Battle;

/// Bookings as developers see them.
public partial class Combat
{
    private string List(Func<DamageBooking, bool> isMeant, Func<DamageBooking, SyncedObjectId> otherSide)
    {
        var text = new StringBuilder();
        foreach (var booking in _damageBookings.Values)
            if (isMeant(booking))
                text.AppendFormat(CultureInfo.InvariantCulture, "{0} ({1:F1}s, {2:F}dmg, {3:F}heal), ", (uint)otherSide(booking), booking.Age,
                    booking.DamageAmount, booking.HealingAmount);
        return text.ToString();
    }

    public void DebugDraw()
    {
        if (!DebugGlobals.ShowDamageBookings) return;
        foreach (var booking in _damageBookings.Values)
        {
            if (booking.Defender is not { } defender || !defender.Exists()) continue;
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
