/*
 * Shows a hero's card with the paragraphs of the backstory below it. Build creates the fixed
 * parts: title, portrait, an empty story column and the close button. The caller opens the dialog
 * and then passes a backstory to Setup, which fills these parts and adds one HeroBackstoryEntry
 * row for each entry.
 */
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;
using Proto.Config;

namespace Game.Meta;

/// Who a hero was before he came: paragraphs, and what others say about him.
[Dialog("Hero/HeroBackstoryModal", TapOutsideToClose = true)]
public sealed class HeroBackstoryModal : Modal
{
    private const float CardHeight = 204;

    private LocalizedTextLabel _heroNameText = null!;
    private CardBasic _portraitCard = null!;
    private Transform _stackedContentRoot = null!;
    /// <summary>
    /// The rows made by the last Setup, kept so that the next one can remove them.
    /// </summary>
    private readonly List<HeroBackstoryEntry> _entryUi = [];
    private HeroBackstory? _backstory;
    private CharacterAsset? _characterAsset;

    public static HeroBackstoryModal Open() => UIModalService.Open<HeroBackstoryModal>();

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Body.Spacing = new Vector2(0, 18);
        _heroNameText = frame.Title;
        var place = frame.AddRoom("Portrait", CardHeight);
        _portraitCard = Engine.Assets.LoadNow<Template>("Cards/HeroCard").Result!.Instantiate<CardBasic>(place);
        // Centres the card in its room but keeps the size that the template brings along.
        _portraitCard.Rect.Center(new Vector2(0.5f, 0.5f), Vector2.Zero, _portraitCard.Rect.SizeDelta);
        _stackedContentRoot = frame.AddAbove(frame.Transform.AddRect("Story")
            .Object.Add<Column>(column => (column.Spacing, column.Padding) = (new Vector2(0, 16), new Vector4(16, 0, 16, 0)))).Transform;
        frame.AddButton<ScalingButton>("go", 1, LocalizationEntries.UI_CLOSE).OnClick.AddListener(OnClosePressed);
    }

    public void Setup(HeroBackstory backstory)
    {
        (_backstory, _characterAsset) = (backstory, NewCharacterAssets.Instance?.GetCharacterAsset(backstory.Hero, true));
        _heroNameText.SetLocalizationReference(_characterAsset?.LocalizedName);
        // The card serves as a portrait here, so amount, level-up arrow and notification icon are
        // all turned off.
        _portraitCard.Setup(CardSetup.CreateHeroCard(backstory.Hero, 0, 0, 0, false, CardSetup.NotSet, CardSetup.FormatType.Plain,
            GlobalAssets.Instance.CardSpriteSettings),
            CardLayoutOption.ShowAmount(false), CardLayoutOption.LevelUpArrowMode(CardLayoutOption.ELevelUpArrowMode.Hidden),
            CardLayoutOption.CardNotificationIconMode(CardLayoutOption.NotificationIconMode.HideAlways));
        _portraitCard.SetLevelText(null);      // this is about the days before the first level
        _portraitCard.SetEnableButtons(false);

        // Without this a second Setup would put its rows below those of the hero before.
        foreach (var row in _entryUi) row.Object.Destroy();
        _entryUi.Clear();
        foreach (var entry in backstory.Entries)
        {
            var row = HeroBackstoryEntry.Create(_stackedContentRoot);
            row.Setup(entry);
            _entryUi.Add(row);
        }
    }

    public override void OnBackPressed()
    {
        // Going back does nothing while a tutorial runs; the close button calls OnClosePressed
        // itself and is not held up by this.
        if (!Shell.ClientInterface.TutorialInProgress()) OnClosePressed();
    }
}
