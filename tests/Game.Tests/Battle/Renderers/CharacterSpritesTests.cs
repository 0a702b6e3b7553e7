/*
 * Checks that a pose is found by its exact name, case included, with -1 where none matches, and
 * that a request for a missing pose is answered with one called Stand.
 */
using Game.Client;

public class CharacterSpritesTests
{
    private static readonly CharacterSprites Sprites = new()
    {
        PoseSprites = [.. new[] { "Attack", "Stand", "Walk", "bow" }.Select(id => new CharacterSprites.Pose { Id = id })],      // capital letters first
    };

    [Theory]
    [InlineData("Attack", 0)]
    [InlineData("bow", 3)]
    [InlineData("stand", -1)]
    public void Poses_are_found_letter_by_letter(string name, int index) => Assert.Equal(index, Sprites.GetPoseSpritesIndex(name));

    [Fact]
    public void Who_has_no_such_pose_stands() => Assert.Equal("Stand", new CharacterSprites().GetPoseSprites("Walk").Id);
}
