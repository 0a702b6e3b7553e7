/*
 * Checks that ApplySpriteArea scales and shifts a 200 by 100 element to suit the hot area of its
 * sprite.
 */
using Engine;
using Game.Floor;
using Proto.Math;
using Proto.Vantor;

public class SpriteAreaTests
{
    /// <summary>
    /// The scale is the larger of 1/width and 1/height: 1/0.5 is 2, 1/0.25 is 4, so 4. The shift is
    /// 0.1 of 200, unscaled.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.25f, 0.1f, 4, 20)]
    [InlineData(1, 1, 0.000001f, 1, 0)]         // as good as the whole sprite
    [InlineData(0, 0, 0.1f, 1, 20)]             // an area that was never drawn
    public void A_picture_grows_until_its_hot_area_fills_the_element(float width, float height, float offset, float scale, float x)
    {
        using var host = new Host();
        var element = (UiRect)new SceneObject("Picture", isRect: true).Transform;
        element.SetSize(new Vector2(200, 100));
        new SpriteRef { HotAreaSize = Vec2.Create(width, height), HotAreaOffset = Vec2.Create(offset, 0) }.ApplySpriteArea(element);
        Assert.Equal(new Vector3(scale, scale, 1), element.LocalScale);
        Assert.Equal(new Vector2(x, 0), element.AnchoredPosition);
    }
}
