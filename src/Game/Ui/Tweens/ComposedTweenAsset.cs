/*
 * Builds one sequence out of an authored list of movements, in the order of the list, skipping
 * disabled ones. Each part is created by its own asset for the same target, and the loops apply to
 * the sequence as a whole.
 */
namespace Game.Ui;

/// Several movements one after another, together, or at their times.
public sealed partial class ComposedTweenAsset : TweenAsset
{
    public enum SequenceAddMethod { Append, Join, Insert }

    [Authored]
    public sealed class SequenceElement
    {
        public bool Disabled;
        public SequenceAddMethod AddMethod;
        public float AtPosition;              // seconds
        public TweenAsset? TweenAsset;
        public Vector2 IntervalRange;         // seconds, least and most, of a pause before it
    }

    [Authored] private SequenceElement[] _elements = [];
    [Authored] private int _loops = 1;
    [Authored] private TweenLoop _loopType;

    private Sequence? _tweenSequence;

    public override Tween CreateTween(Component target)
    {
        var sequence = _tweenSequence = Engine.Tweens.Sequence();
        foreach (var element in _elements)
            if (!element.Disabled) Add(sequence, element, target);
        return sequence.SetLoops(_loops, _loopType);
    }

    private static void Add(Sequence sequence, SequenceElement element, Component target)
    {
        // Checked first, as the last else below would otherwise insert a movement with an unknown
        // method.
        if (!Enum.IsDefined(element.AddMethod))
            throw new ArgumentOutOfRangeException(nameof(element), element.AddMethod, "A movement is appended, joined or inserted.");
        // Only appended elements pause, and a range of 0 to 0 adds none. The length is drawn when
        // the sequence is built.
        if (element.AddMethod == SequenceAddMethod.Append && (element.IntervalRange.X > 0 || element.IntervalRange.Y > 0))
            sequence.AppendPause(Rng.Range(element.IntervalRange.X, element.IntervalRange.Y));
        // The pause is already in by now, so an appended element without an asset works as a pause
        // alone.
        if (element.TweenAsset?.CreateTween(target) is not { } part) return;
        if (element.AddMethod == SequenceAddMethod.Append) sequence.Append(part);
        else if (element.AddMethod == SequenceAddMethod.Join) sequence.Join(part);
        else sequence.Insert(element.AtPosition, part);
    }
}
