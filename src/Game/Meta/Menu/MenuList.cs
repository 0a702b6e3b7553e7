/*
 * Gathers rows behind one round button and pops them out beside it over a dimmed page. AddTo
 * builds the hidden list and wires the button to Open; AddRow then fills it, and Refresh hides the
 * button's parent while no row is active. A click on the button runs Open, which either fires the
 * single active row directly or shows the list, placed by Place. A row or the dimmed ground leads
 * back to Close. IsOpen, the fade group and each row's own active flag are the state that these
 * methods share.
 */
using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.Meta;

/// A round button that gathers others: they pop out of it as a list. With only one of them open, it is that one.
public sealed class MenuList : Component
{
    private const float Width = 500, RowHeight = 108, PopTime = 0.22f, LeaveTime = 0.12f;      // logical units, seconds

    /// <summary>
    /// Place is the outer object of a row, and its own active flag says whether the row is on
    /// offer. Open, Refresh and the summed badge count all go by that flag.
    /// </summary>
    private readonly List<(SceneObject Place, ButtonBase Button, LocalizedTextLabel Caption)> _rows = [];
    private ScalingButton _button = null!;
    private TolvenarkBadge _badge = null!;
    private TweenTarget _unlockTween = null!;
    private UiRect _all = null!, _frame = null!;
    private CanvasGroup _fade = null!;

    public bool IsOpen { get; private set; }
    public TolvenarkBadge Badge => _badge;

    /// The list covers `page`, and stands beside its button.
    public static MenuList AddTo(ScalingButton button, TolvenarkBadge badge, UiRect page) => button.Object.Add<MenuList>(made =>
    {
        (made._button, made._badge) = (button, badge);
        made._all = page.AddRect("List").Fill();
        made._fade = made._all.Object.Add<CanvasGroup>();
        GameKit.Cover(made._all, Palette.Ink.WithAlpha(0.68f)).Object.Add<InvisibleButton>().OnClick.AddListener(made.Close);
        made._frame = Kit.Frame(made._all, "panel").Rect;
        // Only the width is fixed here. The height starts at 0 and comes from the column, which
        // fits itself to the active rows.
        made._frame.SizeDelta = new Vector2(Width, 0);
        made._frame.Object.Add<Column>(column => (column.FitsHeight, column.Padding, column.Spacing) = (true, new Vector4(28, 48, 28, 46), new Vector2(0, 8)));
        made._all.Object.ActiveSelf = false;
        made._unlockTween = TweenTarget.Create(button.Face!.Content!.Object, new UnlockTween());
        button.OnClick.AddListener(made.Open);
    });

    /// What waits behind the row counts at the list's own button as well.
    public T AddRow<T>(string icon, LocalizedKey caption, Action? clicked, TolvenarkBadgeCountGetter? count = null) where T : PressableButton, new()
    {
        var place = _frame.AddRect(icon);
        place.Object.Add<Column>(column => column.FitsHeight = true);
        var row = Kit.Frame(place, "row");
        row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, RowHeight));
        var disc = Kit.Picture(row.Transform, "round", 0.86f);
        disc.Rect.Center(new Vector2(0, 0.5f), new Vector2(60, 3), disc.Rect.Size);
        var picture = Kit.Picture(disc.Transform, icon);
        // Scales the icon so that its longer side becomes 48 and its shape stays: 96 by 64 gives a
        // factor of 0.5, so 48 by 32.
        picture.Rect.SizeDelta *= 48 / MathF.Max(picture.Rect.Width, picture.Rect.Height);
        picture.Rect.AnchoredPosition = new Vector2(0, 5);
        var text = GameKit.Print(row.Transform, 34, caption);
        text.Rect.Fill(118, 8, 76, 4);
        (text.Align, text.Wraps, text.SmallestSize) = (TextAlign.Left, false, 26);
        var button = row.Object.Add<T>(made => (made.ScaledRoot, made.DownScale) = (row.Object, 0.96f));
        row.TakesHits = true;
        // Registered ahead of the row's own action, so the list is already on its way out when
        // that action opens something.
        button.OnClick.AddListener(Close);
        if (clicked is not null) button.OnClick.AddListener(clicked);
        if (count is not null)
        {
            var badge = TolvenarkBadge.Create(row.Transform, size: 48);
            ((UiRect)badge.Transform).Center(new Vector2(1, 0.5f), new Vector2(-42, 2), new Vector2(48, 48));
            badge.AddInfoGetter(count);
            // The row's own flag is read at each count, not whether the row is visible right now.
            // So a shut list still adds its rows to the outer badge.
            _badge.AddInfoGetter(() => place.Object.ActiveSelf ? count() : 0);      // what isn't open yet has nothing to fetch
        }
        _rows.Add((place.Object, button, text));
        return button;
    }

    /// <summary>
    /// The row must be a button that AddRow of this same list returned, since the caption is looked
    /// up by that button.
    /// </summary>
    public void Rename(ButtonBase row, LocalizedKey caption) => _rows.Find(known => known.Button == row).Caption.SetLocalizationReference(caption);

    /// The button is there while anything behind it is.
    public void Refresh() => _button.Transform.Parent!.Object.ActiveSelf = _rows.Exists(row => row.Place.ActiveSelf);

    /// Something behind it is new.
    public void Announce(bool isNew) => UnlockTween.Setup(_unlockTween, isNew);

    private void Open()
    {
        // Matches exactly one active row. Its click also runs Close, which returns at once because
        // the list was never opened. With two or more rows the list is shown.
        if (_rows.FindAll(row => row.Place.ActiveSelf) is [var only])
        {
            only.Button.OnClick.Invoke();
            return;
        }
        // Moves the list behind its siblings in order, so that it is drawn over the rest of the
        // page.
        _all.SiblingIndex = int.MaxValue;
        _all.Object.ActiveSelf = IsOpen = _fade.TakesHits = true;
        Place();
        // A fade from a recent Close may still be running on the same group, so old tweens go
        // before new ones start.
        Tweens.Kill(_frame);
        Tweens.Kill(_fade);
        _frame.LocalScale = Vector3.One * 0.6f;
        _frame.ScaleTo(1, PopTime).SetEase(Ease.OutBack).SetTime(TweenTime.Unscaled);
        _fade.Alpha = 0;
        _fade.FadeTo(1, PopTime).SetTime(TweenTime.Unscaled);
    }

    /// Level with the button, towards the middle of the page, and above the page's buttons.
    private void Place()
    {
        // The frame's height is read below, so the column has to measure its rows first.
        _frame.Object.Get<Column>()!.Rebuild();
        var at = (Vector2)_all.PointToLocal(_button.Rect.PointToWorld(_button.Rect.Area.Center)) - _all.Area.Center;
        float side = MathF.Sign(at.X);
        // The point is the frame's upper corner, 78 nearer the middle than the button. A button
        // 400 right of the centre gives x = 322, and the pivot on the right edge makes the 500
        // wide frame reach from -178 to 322. The second height in Max lifts a tall frame until its
        // lower edge is 16 above the navigation bar.
        _frame.Center(new Vector2(0.5f, 0.5f),
            new Vector2(at.X - side * 78, MathF.Max(at.Y + 78, _frame.Height + MainMenuPanelBase.NavigationHeight + 16 - _all.Height / 2)), _frame.SizeDelta);
        _frame.Pivot = new Vector2(side > 0 ? 1 : 0, 1);
    }

    /// <summary>
    /// Safe to call when shut: rows call it on each click, even if Open fired one without showing
    /// the list.
    /// </summary>
    public void Close()
    {
        if (!IsOpen) return;
        // Hits are let through at once, though the list stays active until the fade has ended. The
        // page can be used during those 0.12 seconds.
        IsOpen = _fade.TakesHits = false;
        MainMenuScene.AskTriggersAgain();      // who wanted to speak has waited
        Tweens.Kill(_fade);
        _fade.FadeTo(0, LeaveTime).SetTime(TweenTime.Unscaled).OnEnd(() => _all.Object.ActiveSelf = false);
    }
}
