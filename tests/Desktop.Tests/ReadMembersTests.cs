/*
 * Checks ReadMembers, which looks through the code of an assembly and tells by Has whether a
 * member is read. Lamp, Wish and LampRule are samples in that assembly, and their bodies decide
 * the expected answers. Reading one of their members anywhere else in the assembly can change an
 * answer too.
 */
using Engine;

namespace Desktop.Tests;

public class ReadMembersTests
{
    private sealed class Lamp : Component
    {
        [Authored] public float Brightness, Hue, Flicker, Warmth;
        [Authored] private string _note = "";

        public int Bulbs { get; set; }
        public int Shades { get; set; }
        public string Note => _note;
        public float Power { get => Glow / 2; set => Glow = value * 2; }
        public float Glow { get; set; }

        /// <summary>
        /// Overrides a method of Component, so its reads of Brightness and Bulbs count without a
        /// call in this class.
        /// </summary>
        protected override void Update() => Glow = Brightness * Bulbs;

        private IEnumerable<float> Rays()
        {
            yield return Hue;
        }

        /// <summary>
        /// Nothing here calls it; its read of Flicker counts because _read is given this method in
        /// its second list.
        /// </summary>
        private void OnPressed() => Glow = Flicker;
    }

    private sealed record Wish(int Size, int Weight)
    {
        /// <summary>
        /// Written by hand, this is the read that makes Size count.
        /// </summary>
        public override int GetHashCode() => Size;
    }

    /// <summary>
    /// Stands between ContentRule and LampRule, so a rule must be recognised by more than its
    /// direct base class.
    /// </summary>
    private abstract class HouseRule : ContentRule;

    private sealed class LampRule : HouseRule
    {
        public override IEnumerable<string> FindFaults(Host host) => host.TryPart<Lamp>(out var lamp) && lamp.Warmth > 9 ? ["It glows."] : [];
    }

    private readonly ReadMembers _read = new([typeof(Lamp).Assembly], [typeof(Lamp).GetMethod("OnPressed", Anyone)!]);

    private const System.Reflection.BindingFlags Anyone = System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.Public
        | System.Reflection.BindingFlags.NonPublic;

    [Theory]
    [InlineData(typeof(Lamp), "Brightness", true)]
    [InlineData(typeof(Lamp), "Bulbs", true)]
    [InlineData(typeof(Lamp), "Flicker", true)]       // a template's event calls who reads it
    [InlineData(typeof(Lamp), "Power", true)]         // sets something else
    [InlineData(typeof(Lamp), "Shades", false)]
    [InlineData(typeof(Lamp), "Warmth", false)]       // only looked at by a rule about content
    [InlineData(typeof(Lamp), "Hue", false)]          // nobody asks for the rays
    [InlineData(typeof(Lamp), "_note", false)]        // nor for the note
    [InlineData(typeof(Wish), "Size", true)]
    [InlineData(typeof(Wish), "Weight", false)]       // copied and compared, as records are
    [InlineData(typeof(Component), "Object", true)]   // of another program
    public void What_code_asks_for_is_read(Type type, string member, bool isRead) => Assert.Equal(isRead, _read.Has(type.GetMember(member, Anyone)[0]));
}
