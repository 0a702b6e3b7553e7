/*
 * Lists the top-scoring heroes of each role as cards. Open passes in the stats, Build makes an
 * empty scroll list, and OnFirstFrame ranks the heroes and fills it. Stats must therefore be set
 * before the first frame; setting them later changes nothing on screen.
 */
using Engine.Ui;
using Game.Battle;
using Game.Floor;
using Game.Ui;
using Proto;
using Proto.Api.Game.Campaign.V2;

namespace Game.Meta;

/// Whom others take along: the best three of each role.
[Dialog("Loadout/MostUsedHeroesListModal", TapOutsideToClose = true)]
public sealed class MostUsedHeroesListModal : Modal
{
    private const int ShownOfRole = 3;
    /// <summary>
    /// The order here is the order of the sections; a hero whose role is not listed is not shown.
    /// </summary>
    private static readonly HeroRoleType[] _roles = [HeroRoleType.RoleTank, HeroRoleType.RoleDamage, HeroRoleType.RoleHealer, HeroRoleType.RoleSupport];

    /// <summary>
    /// Null counts as no heroes, which leaves the list empty.
    /// </summary>
    private LevelHeroStats? _stats;
    private UiRect _listContent = null!;

    public static MostUsedHeroesListModal Open(LevelHeroStats stats)
    {
        var modal = UIModalService.Open<MostUsedHeroesListModal>();
        modal.SetHeroStats(stats);
        return modal;
    }

    public void SetHeroStats(LevelHeroStats stats) => _stats = stats;

    protected override void Build()
    {
        var frame = DialogFrame.Build(this, hasCloseButton: true);
        frame.Title.SetLocalizationReference(LocalizationEntries.UI_HEROES);
        frame.AddButton<ScalingButton>("go", key: LocalizationEntries.UI_OK).OnClick.AddListener(Close);
        _listContent = Kit.Scroll(frame.AddRoom("Heroes", 780), 10).Content!;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Zip pairs ids with scores by position and stops at the shorter list. Heroes without a
        // positive score or a character asset drop out: ids A, B, C with scores 5, 0, 9 leave C,
        // then A. Sorting comes before the lookup, which keeps that order within each role.
        var heroes = (_stats?.CharacterIds ?? []).Zip(_stats?.Scores ?? [], (id, score) => (Id: id, Score: score, Role: World.GetHeroDef(id)?.RoleType))
            .Where(hero => hero.Score > 0 && NewCharacterAssets.Instance?.GetCharacterAsset(hero.Id, true) is not null).OrderByDescending(hero => hero.Score)
            .ToLookup(hero => hero.Role, hero => hero.Id);
        var template = Engine.Assets.LoadNow<Template>("Cards/HeroCard").Result!;
        foreach (var role in _roles)
        {
            // A lookup gives an empty group for a missing role, so such roles get neither heading
            // nor row.
            if (!heroes[role].Any()) continue;
            // Skipped for the first section, so lines stand only between sections.
            if (_listContent.Children.Count > 0) AddSeparator();
            GameKit.Print(_listContent, 34, LocalizationGlobals.GetLocalizedKey(role))
                .Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 60));
            var row = _listContent.AddRect("Row");
            row.Object.Add<Row>(made => (made.Spacing, made.Alignment) = (new Vector2(16, 0), new Vector2(0.5f, 0.5f)));
            // Groups are already sorted by score, so taking the first three gives the best three.
            foreach (var hero in heroes[role].Take(ShownOfRole))
            {
                var card = template.Instantiate<CardBasic>(row);
                // Tells the row layout to keep the template's card size.
                card.Object.Add<LayoutElement>(element => element.Preferred = card.Rect.Size);
                card.Setup(CollectionPanel.CardOf(hero), CardLayoutOption.ShowAmount(false),
                    CardLayoutOption.LevelUpArrowMode(CardLayoutOption.ELevelUpArrowMode.Hidden));
            }
        }
    }

    /// <summary>
    /// Adds a thin, faint line that takes no hits, so it does not catch touches meant for the list.
    /// </summary>
    private void AddSeparator()
    {
        var line = _listContent.AddRect("Separator").Object;
        line.Add<Image>(image => (image.Color, image.CornerRadius, image.TakesHits) = (Palette.Night.WithAlpha(0.25f), 2, false));
        line.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, 4));
    }

    public override void OnBackPressed() => Close();
}
