/*
 * Lets an effect be chosen from a source, preloaded with one click and spawned with the next.
 * SetSource replaces the options and picks the first, and SetEffect stores the choice and labels
 * the button. _preloadedIds decides whether that button preloads or spawns, so it has to be
 * cleared whenever the pools are reset. Spawned effects hang under _vfxParent, where "Destroy all"
 * finds them.
 */
using Engine.Ui;
using Game.Battle;
using Game.Client;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

/// Every effect of the game, or of one fighter, to be loaded and played.
public sealed class ParticlePlaygroundScene : SceneRoot
{
    private readonly HashSet<string> _preloadedIds = [];
    private List<string> _vfxOptions = [];
    private LocalizedTextLabel _spawnButtonText = null!, _sourceText = null!, _effectText = null!, _preloadedListLabel = null!;
    private Transform _vfxParent = null!;
    private string _effect = "";

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        var sheet = Canvas.Create("Effects", scene: Scene).Transform;
        _vfxParent = new SceneObject("Effects", Transform).Transform;
        _sourceText = AddButton(0, ChooseSource);
        _effectText = AddButton(1, ChooseEffect);
        _spawnButtonText = AddButton(2, OnSpawnVfxClicked);
        AddButton(3, OnDestroyAllVfxClicked).SetNonLocalizedText("Destroy all");
        _preloadedListLabel = GameKit.Text(sheet, 22);
        _preloadedListLabel.Rect.Top(120, 130);
        // Comes last, since it writes to the labels made above. Without a PoolManager the list is
        // empty, and so is the chosen effect, which the spawn button ignores.
        SetSource("All", [.. PoolManager.Instance?.DevGetPoolEntryCollection().Select(entry => entry.Id) ?? []]);

        LocalizedTextLabel AddButton(int row, Action clicked)
        {
            var button = GameKit.Button(sheet, "neutral", null, clicked, 28);
            // Rows go down from 420 in steps of 130, so the fourth lies at 30.
            button.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, 420 - row * 130), new Vector2(700, 120));
            return button.Object.GetInChildren<LocalizedTextLabel>()!;
        }
    }

    private void ChooseSource()
    {
        var list = DevListViewModal.Open();
        (list.Title, list.CloseOnSelection) = ("Effects of", true);
        list.AddEntry("All", () => SetSource("All", [.. PoolManager.Instance!.DevGetPoolEntryCollection().Select(entry => entry.Id)]));
        foreach (var asset in NewCharacterAssets.Instance?.AllCharacterAssets ?? [])
            list.AddEntry(asset.typeId.ToString(), () => SetSource(asset.typeId.ToString(), asset.UsedVfxPaths));
    }

    private void SetSource(string name, List<string> effects)
    {
        _sourceText.SetNonLocalizedText(name);
        _vfxOptions = effects;
        SetEffect(effects.FirstOrDefault() ?? "");
    }

    private void ChooseEffect()
    {
        var list = DevListViewModal.Open();
        (list.Title, list.CloseOnSelection) = ("Effect", true);
        foreach (string effect in _vfxOptions) list.AddEntry(effect, () => SetEffect(effect));
    }

    /// <summary>
    /// Also called with the unchanged effect after _preloadedIds has changed, just to bring the
    /// button's label up to date.
    /// </summary>
    private void SetEffect(string effect)
    {
        _effect = effect;
        _effectText.SetNonLocalizedText(effect);
        _spawnButtonText.SetNonLocalizedText(_preloadedIds.Contains(effect) ? "Spawn\nVfx" : "Preload\nVfx");
    }

    private void OnSpawnVfxClicked()
    {
        if (PoolManager.Instance is not { } pools || _effect.Length == 0) return;
        // The first click on an effect only asks for the preload. Later clicks spawn it, or do
        // nothing but refresh the dump when the pool hands out no object.
        if (!_preloadedIds.Contains(_effect)) OnPreloadVfxClicked();
        else if (pools.GetObject<RootVfx>(_effect) is { } effect)
        {
            effect.Transform.SetParent(_vfxParent, false);
            effect.Object.ActiveSelf = true;
            effect.Play(Vector3.Zero);
        }
        ShowPools();
    }

    private void OnPreloadVfxClicked()
    {
        // Add is false for an id already known, so each is requested once until "Destroy all".
        if (!_preloadedIds.Add(_effect)) return;
        // The label turns to "Spawn" with the request, without waiting for the loading to end.
        SetEffect(_effect);
        PoolManager.Instance!.RequestPreload(_effect, _vfxParent, -1);
    }

    private void ShowPools() => _preloadedListLabel.SetNonLocalizedText(PoolManager.Instance?.Stats.GetCsvDataDump() ?? "");

    private void OnDestroyAllVfxClicked()
    {
        // Goes through a copy, because destroying may change the list of children.
        foreach (var effect in _vfxParent.Children.ToArray()) effect.Object.Destroy();
        PoolManager.Instance?.DevReset();
        // Left in place, the ids would offer "Spawn" for effects whose pools have been reset.
        _preloadedIds.Clear();
        Shell.FlushCaches();
        SetEffect(_effect);
        ShowPools();
    }
}
