using System.Collections;
using Engine.Ui;
using Game.Client;
using Game.Floor;
using Proto.Tutorial;
using Horizontal = Proto.Tutorial.MessageBox.Types.HorizontalAnchor;
using Vertical = Proto.Tutorial.MessageBox.Types.VerticalAnchor;

namespace Game.Meta;

/// Where spot, hand and box go, in pixels of the window.
public sealed partial class TutorialRunner
{
    private const float LowerPart = 0.1f, NearerPart = 0.15f;      // of what is pointed at
    private const float Narrow = 260;           // logical units: the hand would cover all of it
    private const float Flat = 1.6f;            // times the height: only words, as on a tab
    private const float HandRoom = 60;          // logical units, between what is pointed at and a box below it
    private const float LeastRoom = 190;        // logical units, for a box of two lines and the name of who speaks

    private static Vector2 ScreenSize => (Vector2)Host.Current.Screen.Size;
    private static float Margin => 0.02f * MathF.Min(ScreenSize.X, ScreenSize.Y);      // of the light round what is pointed at
    private static Rect Grown(Rect rect, float by) => new(rect.X - by, rect.Y - by, rect.Width + 2 * by, rect.Height + 2 * by);

    public static bool GetSpotRect(UIElement? element, bool useParentRect, out Rect rect, out float squircleness)
    {
        (rect, squircleness) = (default, 0);
        return element is not null && GetSpotRect(TutorialHelper.FindSceneObject(element), useParentRect, out rect, out squircleness);
    }

    public static bool GetSpotRect(SceneObject? shown, bool useParentRect, out Rect rect, out float squircleness)
    {
        (rect, squircleness) = (default, 0);
        if (shown is not { IsActive: true }) return false;      // a sleeping one has no place
        if (useParentRect && shown.Transform is UiRect own) rect = own.GetWorldAABox();
        if (rect == default && shown.GetAllInChildren<Graphic>().FirstOrDefault(graphic => graphic.TakesHits) is { } graphic)
            rect = graphic.Rect.GetWorldAABox();
        if (rect == default || rect.Center.X < 0 || rect.Center.X > ScreenSize.X) return false;      // on another page
        rect = Grown(rect, Margin);
        squircleness = 2;
        return true;
    }

    public static void UpdateSpot(Step step)
    {
        if (TutorialUI.Instance is not { } ui) return;
        if (step.Spot is null) ui.FadeOutSpot();
        else if (step.Spot.Target is null) ui.MoveSpotTo(ScreenSize / 2, Vector2.Zero, SpotAlpha, 0);
        else if (GetSpotRect(step.Spot.Target, step.Spot.UseRect, out var rect, out float squircleness))
            ui.MoveSpotTo(rect.Center, rect.Size, SpotAlpha, squircleness);
        else ui.FadeOutSpot();
    }

    public static void UpdateHand(Step step, bool isHold)
    {
        if (TutorialUI.Instance?.HandAnim is not { } hand) return;
        if (step.Hand is null || !GetSpotRect(step.Hand.Target, step.Hand.UseRect, out var rect, out _)) hand.ClearAnim();
        else
        {
            // The hand hangs below, or comes from the middle of the screen, and covers no words. Its finger touches the thing itself.
            rect = Grown(rect, -Margin);
            bool isNarrow = rect.Width < MathF.Min(Narrow * Host.Current.Screen.Scale, Flat * rect.Height), isLeft = rect.Center.X < ScreenSize.X / 2;
            var at = isNarrow ? new Vector2(isLeft ? rect.XMax - NearerPart * rect.Width : rect.X + NearerPart * rect.Width, rect.Center.Y)
                : new Vector2(rect.Center.X, rect.Y + LowerPart * rect.Height);
            if (isHold) hand.Hold(at, 1, isNarrow);
            else hand.Click(at, 1, isNarrow);
        }
    }

    private static SceneObject? NewMsgBox(Step step, Proto.Tutorial.MessageBox box, string buttonText, Action? buttonAction)
    {
        if (TutorialUI.Instance is not { } ui) return null;
        var safe = Shell.SafeArea;
        Rect? spot = step.Spot?.Target is { } target && GetSpotRect(target, step.Spot.UseRect, out var found, out _) ? found : null;
        var (x, pivotX) = Across(box, safe, spot);
        var (y, pivotY) = Up(box, safe, spot);
        float scale = Host.Current.Screen.Scale;
        bool isBelow = box.VerticalAnchor == Vertical.SpotTop;
        if (isBelow && step.Hand is not null) y -= HandRoom * scale;
        if (isBelow && spot is { } lit && y - LeastRoom * scale < safe.Y) (y, pivotY) = (lit.YMax + box.OffsetY * safe.Height, 0);      // no room below
        var (place, pivot, width) = (new Vector2(x, y), new Vector2(pivotX, pivotY), box.Width * safe.Width);
        if (box.Style > Proto.Tutorial.MessageBox.Types.Style.Old)
            return ui.NewMessageBoxV2(place, pivot, width, new TutorialMessageBoxConfig(box, buttonText, buttonAction));
        int align = box.TextAlign switch { Proto.Tutorial.MessageBox.Types.TextAlign.AlignLeft => -1,
            Proto.Tutorial.MessageBox.Types.TextAlign.AlignRight => 1, _ => 0 };
        if (buttonAction is null) return ui.NewMessageBox(box.Text, place, pivot, width, -1, align);
        return ui.NewMessageBoxWithButton(box.Text, place, pivot, buttonText, buttonAction, width, -1, align);
    }

    private static (float Place, float Pivot) Across(Proto.Tutorial.MessageBox box, Rect safe, Rect? spot)
    {
        float offset = box.OffsetX * safe.Width;
        return box.HorizontalAnchor switch
        {
            Horizontal.ScreenLeft => (safe.X + offset, 0),
            Horizontal.ScreenCenter => (safe.Center.X + offset, 0.5f),
            Horizontal.ScreenRight => (safe.XMax - offset, 1),
            Horizontal.SpotLeft => ((spot?.XMax ?? safe.X) + offset, 0),
            Horizontal.SpotCenter => ((spot?.Center.X ?? safe.Center.X) + offset, 0.5f),
            Horizontal.SpotRight => ((spot?.X ?? safe.XMax) - offset, 1),
            _ => throw new ArgumentOutOfRangeException("horizontalAnchor", box.HorizontalAnchor, "unknown value"),
        };
    }

    private static (float Place, float Pivot) Up(Proto.Tutorial.MessageBox box, Rect safe, Rect? spot)
    {
        float offset = box.OffsetY * safe.Height;
        return box.VerticalAnchor switch
        {
            Vertical.ScreenTop => (safe.YMax - offset, 1),
            Vertical.ScreenMiddle => (safe.Center.Y + offset, 0.5f),
            Vertical.ScreenBottom => (safe.Y + offset, 0),
            Vertical.SpotTop => ((spot?.Y ?? safe.YMax) - offset, 1),
            Vertical.SpotBottom => ((spot?.YMax ?? safe.Y) + offset, 0),
            _ => throw new ArgumentOutOfRangeException("verticalAnchor", box.VerticalAnchor, "unknown value"),
        };
    }

    /// Scrolls the list around the target until that is where the step wants it.
    public IEnumerator DoFocus(Step step)
    {
        var focus = step.Focus;
        for (int left = Attempts; ; left--)
        {
            var target = TutorialHelper.FindSceneObject(focus.Target);
            var list = target?.GetInParents<ScrollView>(inactiveToo: true);
            string? fault = target is null ? $"unknown focus element {focus.Target}"
                : list is null ? $"focus element {target.Name} is not on a ScrollArea" : !list.IsRunning ? $"focus element {target.Name} is not active" : null;
            if (fault is null)
            {
                var away = new Vector2(focus.CenterX, focus.CenterY) * ScreenSize - ((UiRect)target!.Transform).GetWorldAABox().Center;
                float scale = Host.Current.Screen.Scale;
                var to = list!.Offset + new Vector2(list.IsHorizontal ? -away.X / scale : 0, list.IsVertical ? away.Y / scale : 0);
                list.Offset = Vector2.Max(Vector2.Zero, Vector2.Min(list.Range, to));
                Log.Tutorials?.Log($"[tutorial] focusing {target.Name} by scrolling {list.Name}");
                yield break;
            }
            if (left == 0) throw new FailTutorial(fault);
            yield return null;
        }
    }
}
