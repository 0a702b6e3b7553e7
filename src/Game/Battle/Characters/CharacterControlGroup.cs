/*
 * Keeps a player's characters in the order they were added and answers questions about them as a
 * group. The bounding box and the closest character consider only those that are active and not
 * dead, while the averages also count the dead and leave out the second halves of split heroes.
 */
namespace Game.Battle;

/// The characters that one player controls.
public sealed partial class CharacterControlGroup
{
    private readonly List<CharacterGo> _characters = [];

    public IReadOnlyList<CharacterGo> Characters => _characters;
    public List<CharacterGo>.Enumerator GetEnumerator() => _characters.GetEnumerator();

    public void AddCharacter(CharacterGo character) => _characters.Add(character);
    public bool RemoveCharacter(CharacterGo character) => _characters.Remove(character);

    public bool GetCharacterBoundingBox(out Rect rect)
    {
        bool any = false;
        // Starts inside out, so the first character replaces both corners. Positions (2, 5) and
        // (4, 1) end as (2, 1) and (4, 5).
        Vector2 min = new(float.MaxValue, float.MaxValue), max = -min;
        foreach (var character in _characters)
        {
            if (!character.IsActiveAndNotDead()) continue;
            any = true;
            (min, max) = (Vector2.Min(min, character.Position), Vector2.Max(max, character.Position));
        }
        rect = any ? Rect.MinMax(min, max) : default;
        return any;
    }

    public CharacterGo? GetCharacterClosestToPoint(Vector2 point)
    {
        CharacterGo? closest = null;
        float least = float.MaxValue;
        foreach (var character in _characters)
        {
            float distance = MathTools.DistanceSq(character.Position, point);
            // Squared distances order the same way without a root. On a tie the one added earlier
            // stays, and null comes back if nobody qualifies.
            if (distance < least && character.IsActiveAndNotDead()) (closest, least) = (character, distance);
        }
        return closest;
    }

    public float GetAverageLevel() => Average(static character => character.Level);
    public float GetAverageStarRank() => Average(static character => character.StarRank);

    /// Two halves of a split hero count once.
    private float Average(Func<CharacterGo, float> stat)
    {
        float sum = 0;
        int count = 0;
        foreach (var character in _characters)
        {
            if (character.IsGeminiSquadChild()) continue;
            sum += stat(character);
            count++;
        }
        // An empty count gives 1 instead of dividing zero by zero. Levels 10 and 13 give 11.5.
        return count == 0 ? 1 : sum / count;
    }
}
