namespace Game.Ui;

public abstract partial class TweenAnimationAsset<T>
{
    // For movements of other things than transforms; and tweens here can always be played again
    public Vector2 endValueV2;

    public Color endValueColor = Color.White;
    public string endValueString = "", optionalString = "";
    public Rect endValueRect;
    public int optionalScrambleMode;
    public bool autoKill = true, autoPlay = true, isActive = true, isValid;
}
