/*
 * Lets the player take a spell along or leave it at home, and choose who changes places with it.
 * BuildSwap and BuildAlongNote make the widgets once; ShowSwap then decides who may be chosen,
 * proposes one in _other and rebuilds the row. A tap on a choice changes _other and calls
 * MarkOther. OnAlongPressed sends the pair to SpellsAlong and starts the flight of both pictures.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// Only three spells come along. Whoever joins them takes a place, and the page has proposed whose.
public sealed partial class InspectSpellModal
{
    private const float SwapHeight = 190, ChoiceWidth = 109, ChoiceHeight = 128;      // logical units
    private const float SwapTime = 0.4f, Arc = 90;

    private static readonly Material _homeGrey = new("Grey");

    /// <summary>
    /// Belongs to the row on the page: ShowSwap destroys the places and empties the list together.
    /// </summary>
    private readonly List<(SpellTypeId Spell, UiRect Place)> _choices = [];
    private ScalingButton _alongButton = null!;
    private LocalizedTextLabel _alongText = null!;
    private UiRect _swap = null!, _choiceRow = null!;
    private LocalizedTextLabel _question = null!, _alongNote = null!;
    private Image _alongSign = null!;
    /// <summary>
    /// Null when nobody has to change, as when a place is still free.
    /// </summary>
    private SpellTypeId? _other;      // who changes places with this one

    private bool IsAlong => SpellsAlong.Of(Player).Contains(_stats.TypeId);

    private void BuildSwap(DialogFrame frame)
    {
        _swap = frame.AddRoom("Swap", SwapHeight);
        var row = Kit.Frame(_swap, "row").Rect.Fill(-4, 0, -4, 0);
        _question = GameKit.Print(row, 32);
        _question.Rect.Place(new Vector2(0, 1), new Vector2(28, -38), new Vector2(252, 84));
        (_question.Align, _question.SmallestSize) = (TextAlign.Left, 24);
        var hint = GameKit.Print(row, 26, LocalizationEntries.SPELL_TAP_ONE, isSecond: true);
        hint.Rect.Place(new Vector2(0, 1), new Vector2(28, -122), new Vector2(252, 36));
        hint.Align = TextAlign.Left;
        // The choices start at 280, where the question's column ends: 28 + 252.
        var strip = Kit.Strip(row.AddRect("Choices").Fill(280, 8, 8, 6), 0);
        _choiceRow = strip.Content!;
        _choiceRow.Object.Get<Row>()!.Padding = new Vector4(6, 0, 6, 0);

        // Hangs on the portrait card, which therefore has to exist before this runs.
        _alongSign = Kit.Picture(PortraitCard.Transform, "check", 1.1f);
        _alongSign.Rect.Center(Vector2.One, new Vector2(-10, -20), _alongSign.Rect.Size);
    }

    private void BuildAlongNote(DialogFrame frame)
    {
        _alongNote = GameKit.Print(frame.Transform, 26, LocalizationEntries.SPELL_THREE_COME_ALONG, isSecond: true);
        _alongNote.Anchor = TextAnchor.Bottom;      // below what the next level brings
        _alongNote.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 50));
    }

    private void ShowSwap()
    {
        bool isOwned = _viewMode == InspectModalViewMode.Owned, isAlong = isOwned && IsAlong;
        var along = SpellsAlong.Of(Player);
        // Four cases: a spell not owned has no choices; one that is along can be replaced by those
        // at home; with a free place nobody has to leave; with the places full, one of those along
        // must.
        var others = !isOwned ? [] : isAlong ? SpellsAlong.AtHome(Player) : along.Count < SpellsAlong.Most ? [] : along;
        // Proposes the first at home to come, or the weakest of those along to stay.
        _other = others.Count == 0 ? null : isAlong ? others[0] : SpellsAlong.WeakestOf(Player);

        _alongSign.Object.ActiveSelf = isAlong;
        _swap.Object.ActiveSelf = others.Count > 0;
        // A spell that is along can't leave when nobody at home could take its place, so the
        // button goes away then.
        _alongButton.Object.ActiveSelf = isOwned && (!isAlong || others.Count > 0);
        _alongNote.Object.ActiveSelf = _alongButton.Object.ActiveSelf;
        _question.SetLocalizationReference(isAlong ? LocalizationEntries.SPELL_WHO_COMES : LocalizationEntries.SPELL_WHO_STAYS);
        _alongText.SetLocalizationReference(isAlong ? LocalizationEntries.SPELL_LEAVE_AT_HOME : LocalizationEntries.SPELL_TAKE_ALONG);
        _alongButton.Name = isAlong ? "Leave at home" : "Take along";

        foreach (var (_, place) in _choices) place.Object.Destroy();
        _choices.Clear();
        foreach (var spell in others) _choices.Add((spell, AddChoice(spell)));
        // The new places show their frame and sign until this sets them by _other.
        MarkOther();
    }

    private UiRect AddChoice(SpellTypeId spell)
    {
        var place = _choiceRow.AddRect(spell.ToString());
        // The picture is 128 wide in a place of 109, so it reaches 9.5 beyond each side.
        place.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(ChoiceWidth, -1));
        place.Object.Add<HitArea>();
        var frame = place.AddRect("Chosen").Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(158, 158));
        frame.Object.Add<Image>(image =>
            (image.Sprite, image.KeepsAspect, image.TakesHits) = (Engine.Assets.LoadNow<Sprite>("Battle/Hud/spell-chosen").Result, true, false));
        var picture = AddPicture(place, spell);
        picture.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(ChoiceHeight, ChoiceHeight));
        var sign = Kit.Picture(place, "check");
        sign.Rect.Center(new Vector2(0.5f, 0.5f), new Vector2(34, -54), new Vector2(58, 58));
        (sign.KeepsAspect, sign.Name) = (true, "Sign");
        // Just marks the choice; the swap itself waits for the button.
        place.Object.Add<ScalingButton>(button => (button.ScaledRoot, button.DownScale) = (picture.Object, 0.94f)).OnClick.AddListener(() =>
        {
            _other = spell;
            MarkOther();
        });
        return place;
    }

    private static UiRect AddPicture(Transform parent, SpellTypeId spell)
    {
        var picture = parent.AddRect("Picture");
        picture.Object.Add<Image>(image =>
            (image.Sprite, image.KeepsAspect, image.TakesHits) = (NewCharacterAssets.Instance?.GetSpellAsset(spell)?.NonRarityPortrait, true, false));
        return picture;
    }

    /// Grey with a house stays at home; who comes has a tick.
    private void MarkOther()
    {
        // Tells which way the chosen one goes: if the page's spell is along, the other comes;
        // otherwise it stays at home.
        bool comes = IsAlong;
        foreach (var (spell, place) in _choices)
        {
            bool isChosen = spell == _other;
            place.Find("Chosen")!.Object.ActiveSelf = isChosen;
            // The chosen one takes no more taps, as choosing it again would change nothing.
            place.Object.Get<ScalingButton>()!.Interactable = !isChosen;
            place.Find("Picture")!.Object.Get<Image>()!.Material = isChosen && !comes ? _homeGrey : null;
            var sign = place.Find("Sign")!;
            sign.Object.ActiveSelf = isChosen;
            sign.Object.Get<Image>()!.Sprite = Kit.Piece(comes ? "check" : "page-home");
        }
    }

    private void OnAlongPressed()
    {
        // Input is off from the press until SpellsAlong answers, so a second press can't start
        // another swap.
        if (!InputEnabled) return;
        // Taken before the swap, since IsAlong and _other may read differently once it is under
        // way.
        var (own, other, leaves) = (_stats.TypeId, _other, IsAlong);
        InputEnabled = false;
        // The one who comes is named first, the one who leaves second. The second is null when a
        // free place is filled. In the other direction _other is set, because the button is hidden
        // when there is nobody to choose.
        SpellsAlong.Swap(Player, leaves ? other!.Value : own, leaves ? own : other, done: () =>
        {
            // The dialog may be gone when the answer comes.
            if (!this.Exists()) return;
            InputEnabled = true;
            AudioWrapper.Instance?.PostEvent("play_ui_reward_coin");
        }, failed: () =>
        {
            if (this.Exists()) InputEnabled = true;
        });
        // Doesn't wait for the answer. If the partner isn't in the row, Find gives a default pair
        // with a null place, and nothing flies.
        if (other is { } partner && _choices.Find(choice => choice.Spell == partner).Place is { } place) ChangePlaces(own, partner, place);
    }

    /// Both fly in an arc, one above and one below.
    private void ChangePlaces(SpellTypeId own, SpellTypeId other, UiRect place)
    {
        // Both points are read now, so the flight doesn't depend on the row, which may be rebuilt
        // meanwhile.
        var (here, there) = (PortraitCard.Rect.PointToWorld(PortraitCard.Rect.Area.Center), place.PointToWorld(place.Area.Center));
        Fly(own, here, there, Arc);
        Fly(other, there, here, -Arc);

        void Fly(SpellTypeId spell, Vector3 from, Vector3 to, float arc)
        {
            // Hangs on the root and not in the row, so rebuilding the choices doesn't take it
            // away.
            var flyer = AddPicture(Root!, spell).Center(new Vector2(0.5f, 0.5f), Vector2.Zero, new Vector2(ChoiceHeight, ChoiceHeight));
            var side = new Vector3(0, arc * Host.Screen.Scale, 0);
            // A straight way plus a sine: halfway, at 0.5, the sine is 1 and the picture is 90
            // units, times the screen's scale, off the line; at both ends it is 0. The picture is
            // destroyed on arrival.
            Tweens.Value(0, 1, SwapTime, share => flyer.Position = Vector3.Lerp(from, to, share) + side * MathF.Sin(share * MathF.PI))
                .OnEnd(flyer.Object.Destroy).SetTime(TweenTime.Unscaled).SetTarget(flyer);
        }
    }
}
