/*
 * Puts a button with a badge, a gold picture, floating texts and flying coins on one screen. Open
 * builds them and registers the doober service before it starts Play, which waits a frame, shows
 * the texts and sends the coins. The callbacks share a few counters with Visit, which judges by
 * them what the clicks, the hold and the coins have done.
 */
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Gallery;

/// What the game answers with: toasts, numbers, flying rewards, badges, and buttons that are held.
public sealed class Feedback : IGalleryScene
{
    private TolvenarkFloatingTextManager _texts = null!;
    private DooberService _doobers = null!;
    private ScalingButton _button = null!;
    private TolvenarkBadge _badge = null!;
    /// <summary>
    /// _waiting is what the badge's getter answers: 2 until Visit sets it to 0.
    /// </summary>
    private int _clicks, _holds, _waiting = 2, _arrived;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Night);
        var sheet = Canvas.Create("Screen").Transform;
        _button = GameKit.Button(sheet, "go", new LocalizedKey("GeneralTexts", "raw:Collect"), () => _clicks++, 50);
        _button.OnHold.AddListener(() => _holds++);
        // It starts 200 above the lower edge and is 130 high, so its middle is at y 265, where
        // Visit clicks.
        _button.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 200), new Vector2(380, 130));
        _badge = TolvenarkBadge.Create(_button.Transform);
        // The badge gets a function and not a number, so it can follow a later change of _waiting
        // without being told.
        _badge.AddNewGetter(() => _waiting);
        Kit.Picture(sheet, "gold", 1.5f).Rect.Center(new Vector2(0.8f, 0.92f), Vector2.Zero, new Vector2(96, 96));

        _texts = Assets.LoadNow<Template>("FloatingTexts/Manager").Result!.Instantiate<TolvenarkFloatingTextManager>();
        Rozaru.Doobers.DestroyService();
        _doobers = new SceneObject("Doobers").Add<DooberService>();
        Rozaru.Doobers.SetService(_doobers, Core.Log.Doobers);
        _doobers.Configure(Interface.Current.Camera, new PlainCanvases());
        host.Routines.Start(null, Play());
    }

    private System.Collections.IEnumerator Play()
    {
        yield return null;
        _texts.ShowText("toast_normal", "Coming soon");
        // Shows 148, 296, 444 and 592 at x 150, 300, 450 and 600, with the damage types of values
        // 0 to 3.
        for (int i = 0; i < 4; i++)
            _texts.ShowDamageText(At(150 + i * 150, 800), 148 * (i + 1), CharacterGo.UiOwnerAttitude.Hostile, (CharacterGo.DamageTextType)i, false);
        Fly();
    }

    /// <summary>
    /// The coins leave from the button's upper edge, 200 + 130 = 330, and fly to the gold picture
    /// at 0.8 * 768 = 614 and 0.92 * 1365 = 1256. The last argument runs per coin that arrives, so
    /// Visit waits for 20 although the amount is 320.
    /// </summary>
    private uint Fly() => _doobers.PlayEffect(new DooberService.DooberConfig
    {
        sprite = Kit.Piece("gold"), source = At(384, 330), target = At(614, 1256), amount = 320, canvasSortOrder = UiSortingOrder.DoobersAboveModals,
    }, null, () => _arrived++);

    /// <summary>
    /// Turns layout units into screen pixels.
    /// </summary>
    private static Vector3 At(float x, float y) => new Vector3(x, y, 0) * Host.Current.Screen.Scale;

    public void Visit(Visitor visitor)
    {
        visitor.Wait(3);
        visitor.Until(() => _arrived == 20, "twenty coins arrive, however many there are", frames: 240);

        var middle = new Vector2(384, 265);
        visitor.Click(middle);
        visitor.Expect(_clicks == 1, "a click counts");
        // After 50 frames the press has become a hold: _holds goes to 1, and the release must not
        // add to _clicks.
        visitor.Press(middle);
        visitor.Wait(50);
        visitor.Release(middle);
        visitor.Expect((_clicks, _holds) == (1, 1), "a long press is a hold and no click");

        visitor.Expect(_badge is { IsBadgeShowing: true, NewCount: 2 }, "the badge counts");
        _waiting = 0;
        visitor.Until(() => !_badge.IsBadgeShowing, "the badge goes by itself", frames: 30);
        _button.Interactable = false;
        visitor.Click(middle);
        visitor.Expect(_clicks == 1, "what is off does not click");
    }
}
