/*
 * Orders characters for targeting by distance, level, health or angle to the aim. Compare in the
 * base class settles the missing ones and hands two present characters to CompareThere, so the
 * rule in a subclass needs no null checks. Two of the comparers negate the finished result, which
 * also moves missing characters to the other end. Level and health fall back on CompareDistance
 * when their own keys tie.
 */
using Game.Battle;

namespace Game.Client;

public static partial class SortingTools
{
    public enum HealthComparisonMode { AbsRemaining, NormalizedRemaining, AbsMissing }

    /// <summary>
    /// Squared lengths give the same order as lengths and spare the square roots.
    /// </summary>
    private static int CompareDistance(Vector2 from, CharacterGo x, CharacterGo y) => (x.Position - from).SqrLength.CompareTo((y.Position - from).SqrLength);

    /// What is missing goes first. Battles sort all the time, so comparing costs no memory.
    public abstract class TargetComparer : IComparer<CharacterGo>
    {
        public virtual int Compare(CharacterGo? x, CharacterGo? y) => x is null ? y is null ? 0 : -1 : y is null ? 1 : CompareThere(x, y);
        protected abstract int CompareThere(CharacterGo x, CharacterGo y);
    }

    /// Nearer first, or all the other way round.
    public sealed class TargetDistComparer(Vector2 pos, bool asc) : TargetComparer
    {
        /// <summary>
        /// Descending negates the whole result, null handling included, so missing characters then
        /// come last.
        /// </summary>
        public override int Compare(CharacterGo? x, CharacterGo? y) => asc ? base.Compare(x, y) : -base.Compare(x, y);
        protected override int CompareThere(CharacterGo x, CharacterGo y) => CompareDistance(pos, x, y);
    }

    /// The strongest first; among equals the one with the weaker special ability, then the nearer.
    public sealed class TargetLevelDistComparer(Vector2 pos) : TargetComparer
    {
        protected override int CompareThere(CharacterGo x, CharacterGo y) =>
            Then(Then(y.Level.CompareTo(x.Level), x.Blackboard.SpecialAbilityLevel.CompareTo(y.Blackboard.SpecialAbilityLevel)), CompareDistance(pos, x, y));
    }

    /// <summary>
    /// The flag turns the health order alone; ties go to the nearer either way. With AbsRemaining
    /// and descending order, 50 against 80 hitpoints compares as -1, negated to 1, so 80 comes
    /// first.
    /// </summary>
    public sealed class TargetHealthComparer(HealthComparisonMode mode, bool healthComparisonAscending, Vector2 pos) : TargetComparer
    {
        protected override int CompareThere(CharacterGo x, CharacterGo y)
        {
            int order = HealthOf(x).CompareTo(HealthOf(y));
            return Then(healthComparisonAscending ? order : -order, CompareDistance(pos, x, y));
        }

        private float HealthOf(CharacterGo character) => mode switch
        {
            HealthComparisonMode.AbsRemaining => character.Hitpoints,
            HealthComparisonMode.NormalizedRemaining => character.HealthNormalised,
            HealthComparisonMode.AbsMissing => character.HealthMissing,
            _ => throw new ArgumentOutOfRangeException(nameof(mode), mode, "Health is compared by what remains, its share, or what is missing."),
        };
    }

    /// Those beside the line of aim first, those along it last. Small differences don't count.
    public sealed class TargetPerpendicularComparer : TargetComparer
    {
        /// <summary>
        /// NoLength is held against a squared length, so it stands for a length of about 0.00001.
        /// </summary>
        private const float NoLength = 9.9999994e-11f, Alike = 0.1f;

        private readonly TargetSortingData _data;
        private readonly Vector2 _normalizedDir;

        public TargetPerpendicularComparer(TargetSortingData data)
        {
            (_data, _normalizedDir) = (data, data.referenceDir.Normalized);
            // A direction this short gives no line to measure against, so Up takes its place and
            // sorting can go on.
            if (data.referenceDir.SqrLength >= NoLength) return;
            Log.Combat?.Warning("Passed in zero dir for TargetPerpendicularComparer");
            _normalizedDir = Vector2.Up;
        }

        /// Turned round, so that what is missing goes last.
        public override int Compare(CharacterGo? x, CharacterGo? y) => -base.Compare(x, y);

        protected override int CompareThere(CharacterGo x, CharacterGo y)
        {
            // With 0.2 for x and 0.9 for y the difference is 0.7 and its sign 1; Compare turns
            // that into -1, so x, which stands further to the side, goes first.
            float difference = AlongAim(y) - AlongAim(x);
            return MathF.Abs(difference) < Alike ? 0 : MathF.Sign(difference);
        }

        /// <summary>
        /// The absolute value makes ahead and behind count alike: 1 on the line of aim, 0 at a
        /// right angle to it.
        /// </summary>
        private float AlongAim(CharacterGo character) => MathF.Abs(Vector2.Dot(_normalizedDir, (_data.referencePos - character.Position).Normalized));
    }
}
