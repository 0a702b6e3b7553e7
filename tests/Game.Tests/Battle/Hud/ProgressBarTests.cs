/*
 * Checks two plain calculations behind health bars, without a battle: the size a bar is drawn at
 * for a value, and the look chosen for its owner.
 */
using Game.Battle;
using Game.Client;
using static Game.Battle.CharacterGo;

public sealed class ProgressBarTests
{
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 0)]
    [InlineData(1, 4)]      // a little is always seen
    [InlineData(50, 50)]
    [InlineData(97, 96)]      // and a little is free until it is full
    [InlineData(100, 100)]
    public void A_bar_keeps_its_ends_readable(float value, float size)
    {
        // With a length of 100 and 4 kept at both ends, 1 is raised to 4 and 97 lowered to 96.
        // Only the exact ends, and values below the range, reach 0 or 100.
        var bar = new ProgressBar(null, null, 100, 4, 4);
        bar.SetRange(0, 100);
        Assert.Equal(size, bar.SetValue(value));
    }

    [Theory]
    [InlineData(UiOwnerTypes.Hero, UiOwnerAttitude.Friendly, UiSpecialGfx.None, 0, true)]
    [InlineData(UiOwnerTypes.Normal, UiOwnerAttitude.Hostile, UiSpecialGfx.None, 1, false)]      // until it is hit
    [InlineData(UiOwnerTypes.Normal, UiOwnerAttitude.Friendly, UiSpecialGfx.Armored, 2, false)]
    public void Bars_tell_whose_they_are(UiOwnerTypes owner, UiOwnerAttitude attitude, UiSpecialGfx look, int sprite, bool startsVisible)
    {
        // Of these three only the hero's bar is visible from the start, and each case has its own
        // sprite.
        var config = HealthBarConfig.Create(1, owner, attitude, look, CharacterDef.HealthBarKind.Normal, 0, 1, false, false);
        Assert.Equal((sprite, startsVisible), (config.healthBar.spriteIdx, config.healthProgressStartsEnabled));
    }
}
