/*
 * Builds the panel for a hint on the loading screen and fills it. BuildHint makes the frame, icon,
 * title, divider and body once and keeps them in fields; ShowHint only changes those, so BuildHint
 * has to run first. ShowHint can be called again and again, with null to take the hint away.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;

namespace Game.Ui;

public sealed partial class LoadingScreen
{
    private void BuildHint(Transform parent)
    {
        var panel = Kit.Frame(parent, "panel");
        panel.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 320), new Vector2(700, 250));
        _hintRoot = panel.Object;
        var icon = panel.Transform.AddRect("Icon").Place(new Vector2(0, 0.5f), new Vector2(44, 4), new Vector2(140, 150)).Object;
        icon.Add<Image>(image => (image.KeepsAspect, image.TakesHits) = (true, false));
        _hintIcon = icon.Add<AsyncImageLoader>();
        _hintTitle = GameKit.Print(panel.Transform, 34);
        // The insets run left, bottom, right, top. In the panel of 250 the title thus takes 40 to
        // 90 from the top, the divider stands at 96, and the body takes 104 to 200. Change one and
        // the others must follow.
        _hintTitle.Rect.Fill(210, 160, 44, 40);
        (_hintTitle.Align, _hintTitle.Wraps, _hintTitle.SmallestSize) = (TextAlign.Left, false, 24);
        _hintDivider = panel.Transform.AddRect("Divider").Place(new Vector2(0, 1), new Vector2(210, -96), new Vector2(446, 4))
            .Object.Add<Image>(image => image.Color = Palette.BirchRow);
        _hintBody = GameKit.Print(panel.Transform, 28, isSecond: true);
        _hintBody.Rect.Fill(210, 50, 44, 104);
        _hintBody.Align = TextAlign.Left;
        _hintBody.SmallestSize = 24;
    }

    public void ShowHint(Hints.Hint? hint)
    {
        _hintRoot.ActiveSelf = hint is not null;
        // Stands before the early return, because the progress has to be placed anew with and
        // without a hint.
        PlaceProgress(hasHint: hint is not null);
        if (hint is null)
        {
            // Emptied although hidden, so that nothing of the last hint remains for the next one.
            _hintTitle.SetLocalizationReference(LocalizedKey.Empty);
            _hintBody.SetLocalizationReference(LocalizedKey.Empty);
            _hintIcon.SetStaticSprite(null);
            return;
        }

        // An earlier hint without a picture may have switched the icon off in the last branch
        // below.
        _hintIcon.Object.ActiveSelf = true;
        var title = hint.LocalizedTitle;
        var cast = NewCharacterAssets.Instance;
        // A character goes before a spell, and a spell before the plain icon. An id whose asset
        // isn't found falls through to the next choice, and the hint keeps its own title.
        if (hint.CharacterId != 0 && cast?.GetCharacterAsset(hint.CharacterId, true) is { } character)
        {
            _hintIcon.SetStaticSprite(cast.GetCharacterPortrait(hint.CharacterId, "", false));
            title = character.LocalizedName;
        }
        else if (hint.SpellId != 0 && cast?.GetSpellAsset(hint.SpellId) is { } spell)
        {
            _hintIcon.SetStaticSprite(cast.GetSpellCardFront(hint.SpellId, false));
            title = spell.LocalizedName;
        }
        else if (hint.Icon.Length > 0) _hintIcon.LoadSpriteFromAddress(hint.Icon, false);
        else _hintIcon.Object.ActiveSelf = false;

        var body = hint.LocalizedBody;
        _hintDivider.Object.ActiveSelf = title is not null && body is not null;
        _hintTitle.SetLocalizationReference(title ?? LocalizedKey.Empty);
        _hintBody.SetLocalizationReference(body ?? LocalizedKey.Empty);
    }
}
