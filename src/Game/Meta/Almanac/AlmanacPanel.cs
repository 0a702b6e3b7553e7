using Game.Floor;
using Proto.Config;
using Entry = Proto.Config.Almanac.Types.Section.Types.SectionEntry;

namespace Game.Meta;

/// What is known about the house and who lives in it.
public sealed partial class AlmanacPanel : MainMenuPanelBase
{
    private Almanac _almanac = new();
    private int _currentSectionIndex;
    private readonly List<AlmanacButton> _almanacButtons = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildLook();
    }

    protected override void OnFirstFrame()
    {
        _almanac = Rozaru.Player.Get()?.GameConfiguration.World?.Almanac ?? new Almanac();
        BuildUI();
    }

    public void BuildUI()
    {
        foreach (var old in _tabs.Children.ToList()) old.Object.Destroy();
        for (int i = 0; i < _almanac.Sections.Count; i++)
        {
            int index = i;
            AddTab(TextOf(_almanac.Sections[i].Title), _almanac.Sections.Count, () => SelectSection(index));
            if (i == _currentSectionIndex) SelectSection(i);
        }
        if (_currentSectionIndex < _almanac.Sections.Count) SelectSection(_currentSectionIndex);      // all tabs are there now
    }

    private static LocalizedKey TextOf(string id) => id.Length == 0 ? LocalizedKey.Empty : LocalizedKey.FromFullId(id, LocalizationEntries.LOC_ALMANAC_TEXTS);

    /// Buttons are used again from section to section.
    public void SelectSection(int sectionIndex)
    {
        _currentSectionIndex = sectionIndex;
        ShowTabs();
        var entries = _almanac.Sections[sectionIndex].Entries;
        while (_almanacButtons.Count < entries.Count) _almanacButtons.Add(AlmanacButton.Create(_articles));
        for (int i = 0; i < _almanacButtons.Count; i++)
        {
            _almanacButtons[i].Object.ActiveSelf = i < entries.Count;
            if (i >= entries.Count) continue;
            string id = entries[i].ArticleId;
            _almanacButtons[i].Setup(TextOf(GetButtonText(entries[i])), PictureOf(id), () => AlmanacArticleModal.Open().SetAlmanac(_almanac).SelectArticle(id));
        }
        _scroll.Position = Vector2.Zero;
    }

    public string GetButtonText(Entry entry) => !string.IsNullOrWhiteSpace(entry.ButtonText) ? entry.ButtonText
        : FindArticle(entry.ArticleId)?.Content.FirstOrDefault(part => part.Title is not null)?.Title.Text ?? "";

    private string PictureOf(string articleId) => FindArticle(articleId)?.Content.FirstOrDefault(part => part.Image is not null)?.Image.Addressable ?? "";

    public Almanac.Types.Article? FindArticle(string id) => _almanac.Articles.FirstOrDefault(article => article.Id == id);
}
