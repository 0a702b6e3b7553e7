using Engine.Ui;
using Game.Floor;
using Game.Ui;
using State = Proto.LoadoutModalState.Types.State;

namespace Game.Meta;

public sealed partial class TeamSelector
{
    private const float RowHeight = 296, ButtonsWidth = 216, SlotGap = 8, Inner = 20;      // logical units
    private const int MaxSynergyTextCount = 8;

    private readonly List<LocalizedTextLabel> _synergyTexts = [];
    private LocalizedTextLabel _teamTitle = null!, _noHeroesWithFilterText = null!;
    private Label _heroesPowerText = null!;
    private UiRect HeroSlotsRoot = null!, HeroPortraitsRoot = null!, _spellPortraitsRoot = null!, _synergyRow = null!;
    private LayoutElement _heroesListLayoutElement = null!;
    private SceneObject HeroListContainer = null!, _activeTeamVisual = null!;
    private ScalingButton _editButton = null!, _selectTeamAsDefaultButton = null!;
    private ImageHost _editButtonIcon = null!;
    private HeroListTools _tools = null!;
    private Template _loadoutCardTemplate = null!;
    private Image _row = null!;

    private static float SlotScale => TeamSelectorUi.TeamHeroCount() > 3 ? 0.5f : 0.82f;

    private void BuildLook()
    {
        _loadoutCardTemplate = Engine.Assets.LoadNow<Template>("Teams/LoadoutCard").Result!;
        Object.Add<Column>(column => column.Spacing = new Vector2(0, 4));
        _row = Kit.Frame(Transform, "row");
        _row.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, RowHeight));
        BuildRow(_row.Rect);

        var list = Rect.AddRect("List");
        list.Object.Add<ClipArea>();
        _heroesListLayoutElement = list.Object.Add<LayoutElement>(element => element.Minimum = new Vector2(-1, 0));
        HeroListContainer = list.Object;
        BuildList(list.AddRect("Inside").Top(ListHeight - 12));
        HeroListContainer.ActiveSelf = false;
    }

    private void BuildRow(UiRect row)
    {
        _teamTitle = GameKit.Print(row, 34);
        _teamTitle.Rect.Place(new Vector2(0, 1), new Vector2(Inner, -10), new Vector2(200, 52));
        _teamTitle.Align = TextAlign.Left;
        var power = Kit.Picture(row, "power", 0.5f);
        power.Rect.Center(new Vector2(0, 1), new Vector2(256, -36), power.Rect.Size);
        _heroesPowerText = Kit.Print(row, "0", 34);
        _heroesPowerText.Rect.Place(new Vector2(0, 1), new Vector2(284, -10), new Vector2(160, 52));
        (_heroesPowerText.Align, _heroesPowerText.Wraps) = (TextAlign.Left, false);

        HeroSlotsRoot = row.AddRect("Places").Place(new Vector2(0, 1), new Vector2(Inner, -66), new Vector2(430 / SlotScale, 204));
        HeroSlotsRoot.LocalScale = Vector3.One * SlotScale;
        HeroSlotsRoot.Object.Add<Row>(places => (places.Spacing, places.Alignment) = (new Vector2(SlotGap, 0), new Vector2(0, 0.5f)));
        _synergyRow = row.AddRect("Bonds").Bottom(40, 12, Inner);
        _synergyRow.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(16, 0), new Vector2(0, 0.5f)));

        _synergyRow.Object.Add<HitArea>();
        TutorialUiElement.Mark(_synergyRow.Object, Proto.UIElementId.ElementLoadoutElementsAndHeroes);
        _synergyRow.Object.Add<ScalingButton>(button => button.DownScale = 0.97f).OnClick.AddListener(() => SynergiesModal.Open().Setup(_synergiesActive));

        _editButton = GameKit.Button(row, "neutral", null, OnShowHeroesClicked);
        _editButton.Rect.Place(Vector2.One, new Vector2(-Inner, -18), new Vector2(ButtonsWidth, 108));
        TutorialUiElement.Mark(_editButton.Object, Proto.UIElementId.ElementLoadoutHeroSlots);
        var glyph = Kit.Picture(_editButton.Face!.Content!, "pencil");
        glyph.Rect.SizeDelta = new Vector2(54, 54);
        glyph.KeepsAspect = true;
        _editButtonIcon = glyph.Object.Add<ImageHost>(host => (host.Image, host.Sprites) = (glyph, [Kit.Piece("pencil")!, Kit.Piece("tick")!]));
        _selectTeamAsDefaultButton = GameKit.Button(row, "go", LocalizationEntries.UI_SELECT, OnSelectTeamAsDefault, 32);
        _selectTeamAsDefaultButton.Rect.Place(Vector2.One, new Vector2(-Inner, -134), new Vector2(ButtonsWidth, 108));
        var mark = Kit.Picture(row, "check");
        mark.Rect.Center(Vector2.One, new Vector2(-Inner - ButtonsWidth / 2, -186), mark.Rect.Size * 1.2f);
        _activeTeamVisual = mark.Object;
    }

    private void BuildList(UiRect list)
    {
        Kit.Frame(list, "well").Rect.Fill();
        _tools = HeroListTools.Create(list.AddRect("Top").Top(HeroListTools.Height, 14, 14));
        _tools.Changed += PopulatePanel;
        var scroll = Kit.Scroll(list, 14);
        scroll.Rect.Fill(12, 14, 12, HeroListTools.Height + 24);
        _noHeroesWithFilterText = GameKit.Text(scroll.Content!, 30, LocalizationEntries.UI_NO_HEROES);
        _noHeroesWithFilterText.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 120));
        HeroPortraitsRoot = AddGrid(scroll.Content!);
        GameKit.Text(scroll.Content!, 32, LocalizationEntries.UI_SPELLS).Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 56));
        _spellPortraitsRoot = AddGrid(scroll.Content!);
        TutorialUiElement.Mark(HeroPortraitsRoot.Object, Proto.UIElementId.ElementLoadoutHeroList);
        TutorialUiElement.Mark(_spellPortraitsRoot.Object, Proto.UIElementId.ElementLoadoutSpellSlots);
    }

    private static UiRect AddGrid(UiRect parent)
    {
        var grid = parent.AddRect("Cards");
        grid.Object.Add<Grid>(made =>
            (made.Columns, made.Cell, made.Spacing, made.Padding) = (4, new Vector2(160, 204), new Vector2(6, 12), new Vector4(0, 6, 0, 14)));
        return grid;
    }

    private void ShowSynergies()
    {
        while (_synergyTexts.Count < Math.Max(MaxSynergyTextCount, _synergiesActive.Count))
        {
            var text = GameKit.Print(_synergyRow, 26, isSecond: true);
            text.Wraps = false;
            _synergyTexts.Add(text);
        }
        _synergyRow.Object.Get<ScalingButton>()!.Interactable = _synergiesActive.Count > 0;
        for (int i = 0; i < _synergyTexts.Count; i++)
        {
            _synergyTexts[i].Object.ActiveSelf = i < _synergiesActive.Count;
            if (i < _synergiesActive.Count) _synergyTexts[i].SetLocalizationReference(LocalizationGlobals.MetaGame(_synergiesActive[i].Title));
        }
    }

    /// While its heroes are chosen, the button is a green tick.
    private bool IsEdited => _state == State.ShowingHeroes || _nextState == State.ShowingHeroes;

    internal static Sprite? RowOf(bool isActive) => Kit.Piece(isActive ? "row-own" : "row");

    public void SetTeamVisualAsActive(bool active)
    {
        _row.Sprite = RowOf(active);
        (_activeTeamVisual.ActiveSelf, _selectTeamAsDefaultButton.Object.ActiveSelf) = (active && !IsEdited, !active && _team.Exists(hero => hero != 0));
    }
}
