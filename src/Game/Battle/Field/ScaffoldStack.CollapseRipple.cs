/*
 * Lets what stood above a dead scaffold come down step by step. ScaffoldStack.Tick makes one
 * ripple per death and ticks it until IsDone. Each step lowers one living scaffold onto those
 * below and then waits; after the last scaffold the characters on top come down together.
 */
namespace Game.Battle;

public sealed partial class ScaffoldStack
{
    /// Goes up a stack from a scaffold that died, and drops one thing after the other.
    private sealed class CollapseRipple(int index)
    {
        public const float TIME_BEFORE_START = 0, TIME_BETWEEN_SCAFFOLDS = 0.2f, TIME_BETWEEN_SCAFFOLDS_AND_CHARACTERS = 0.2f;      // seconds

        /// <summary>
        /// An index into the whole stack, dead scaffolds included, so it stays right when others
        /// die.
        /// </summary>
        private int _index = index;
        private float _timer = TIME_BEFORE_START;
        private bool _isDone;

        public bool IsDone => _isDone;

        public void Tick(List<CharacterGo> scaffoldStack, List<CharacterGo> remainingScaffolds, List<CharacterGo> charactersOnTop)
        {
            if (_isDone) return;
            if (_timer > 0)
            {
                // The tick that brings the timer to 0 still ends here, and the next drop comes one
                // tick later.
                _timer = MathF.Max(_timer - Dt.Fixed, 0);
                return;
            }

            while (_index < scaffoldStack.Count)
            {
                var scaffold = scaffoldStack[_index++];
                // Dead scaffolds, and those for which SetAltitude returns false, cost no waiting
                // time; the loop goes straight on to the next. With three scaffolds of height 1
                // and the lowest dead, the second goes to 0, the third to 1 and the characters to
                // 2, with a pause after each scaffold.
                if (!Lives(scaffold) || !scaffold.Altitude.SetAltitude(HeightOfFirst(scaffoldStack, _index - 1), false, "Scaffold stack rippling")) continue;
                _timer = _index < scaffoldStack.Count ? TIME_BETWEEN_SCAFFOLDS : TIME_BETWEEN_SCAFFOLDS_AND_CHARACTERS;
                return;
            }

            // The stack has already taken the dead out of this list when the ripple runs, so the
            // characters land on what is really left.
            int top = HeightOfFirst(remainingScaffolds, remainingScaffolds.Count);
            foreach (var character in charactersOnTop)
                if (character.Exists()) character.Altitude.SetAltitude(top, false, "Scaffold stack rippling");
            _isDone = true;
        }

        private static int HeightOfFirst(List<CharacterGo> scaffolds, int count)
        {
            int height = 0;
            for (int i = 0; i < count; i++)
                if (Lives(scaffolds[i])) height += scaffolds[i].ScaffoldComponent.Height;
            return height;
        }
    }
}
