/*
 * Holds the sprites of a flat character and finds them by pose name, direction and frame. A lookup
 * goes through a binary search over PoseSprites, and GetPoseSprites falls back to the shared
 * Default pose when the name is missing. PostLoadFixup links each pose back to its owner.
 */
namespace Game.Client;

/// The pictures of a flat character, by pose, direction and frame.
[Authored]
public sealed partial class CharacterSprites
{
    [Authored]
    public sealed partial class Direction
    {
    }

    [Authored]
    public sealed partial class Pose
    {
    }

    public string AtlasName = "";
    public float AtlasScale = 1;
    /// <summary>
    /// Has one direction with one empty frame, so only GetSprite(0, 0) works on it, and that gives
    /// null.
    /// </summary>
    public static readonly Pose Default = new() { Id = "Stand", Directions = [new Direction { Sprites = [null], Path = [""] }] };
    public Pose[]? PoseSprites;      // in the order of their ids, letter by letter

    public void PostLoadFixup()
    {
        foreach (var pose in PoseSprites ?? []) pose.parent = this;
    }

    public sealed partial class Direction
    {
        public Sprite?[] Sprites = [];
        public string[] Path = [];
    }

    public sealed partial class Pose
    {
        [NotAuthored] public CharacterSprites? parent;
        public string Id = "";
        public Direction[] Directions = [];

        public Sprite? GetSprite(int direction, int frame) => Directions[direction].Sprites[frame];
    }

    /// -1 for a pose that isn't there.
    public int GetPoseSpritesIndex(string name)
    {
        // Relies on ordinal order, where "Zap" comes before "attack"; another sorting would make
        // poses unfindable. Without poses, high is -1 and the loop is skipped.
        int low = 0, high = (PoseSprites?.Length ?? 0) - 1;
        while (low <= high)
        {
            int middle = (low + high) / 2, order = string.CompareOrdinal(PoseSprites![middle].Id, name);
            if (order == 0) return middle;
            if (order < 0) low = middle + 1;
            else high = middle - 1;
        }
        return -1;
    }

    public Pose GetPoseSprites(string name) => GetPoseSpritesIndex(name) is >= 0 and var index ? PoseSprites![index] : Default;
}
