/*
 * Loads the pictures that screens share and answers lookups for them. Init calls
 * LoadSharedPictures, which starts the role icons, cards and projectiles side by side and keeps
 * the joined task; HasInitCompleted is polled until that task ends. Lookups made earlier may
 * return null. Portraits go another way: the character asset loads them when they are first asked
 * for.
 */
using Game.Floor;
using Proto;

namespace Game.Battle;

public sealed partial class NewCharacterAssets
{
    /// True once the shared pictures are there, or have failed.
    public bool HasInitCompleted()
    {
        // Null means that nothing was started or that the end was already seen, so without a
        // sprite loader this is true at once.
        if (_dependentAssetsLoading is null) return true;
        if (!_dependentAssetsLoading.IsCompleted) return false;
        // Runs once per load, as the task is dropped next. A failure shows up in this log and
        // isn't thrown on.
        EngineConsole.Info($"NewCharacterAssets result: {_dependentAssetsLoading.Status}, Exception: {_dependentAssetsLoading.Exception}");
        _dependentAssetsLoading = null;
        return true;
    }

    private void LoadSharedPictures()
    {
        _characterRoleIcons.Clear();
        // A battle server has no use for pictures, and nothing that loads them.
        var store = Host.Current.Part<AssetStore>();
        if (store.Loaders.FirstOrDefault(loader => loader is AssetLoader<Sprite>) is not { } sprites) return;
        var pictures = store.Index.Files.Where(file => sprites.Extensions.Any(file.EndsWith)).ToArray();
        _dependentAssetsLoading = Task.WhenAll([.. EnumTools.GetValues<HeroRoleType>().Select(LoadRoleIcon), LoadCards(pictures), LoadProjectiles(pictures)]);
    }

    /// <summary>
    /// A role whose load yields no sprite gets no entry, so GetHeroTypeIconSprite returns null for
    /// it.
    /// </summary>
    private async Task LoadRoleIcon(HeroRoleType role)
    {
        string name = role switch
        {
            HeroRoleType.RoleTank => "icon_defence",
            HeroRoleType.RoleSupport => "icon_magic_protection",
            HeroRoleType.RoleDamage => "icon_attack_speed",
            HeroRoleType.RoleHealer => "icon_hitpoints",
            _ => "icon_missing",
        };
        if (await Engine.Assets.Load<Sprite>($"Characters/Icons/CharacterType/{name}.png").AsTask() is { } icon) _characterRoleIcons[role] = icon;
    }

    private async Task LoadCards(string[] pictures)
    {
        if (await LoadAtlas(pictures, "Cards") is not { } cards) return;
        foreach (var asset in _spellAssets)
        {
            // The lower-case id is the picture's name: an id Fireball looks for "fireball" and
            // "fireball_rarity". The lookup minds case, so the files need lower-case names.
            string name = asset.Def.Id.ToString().ToLowerInvariant();
            asset.NonRarityPortrait = cards.GetValueOrDefault(name) ?? cards.GetValueOrDefault("missing_spell");
            // Without a "_rarity" picture the front is the plain portrait, which may itself be the
            // one for missing spells.
            asset.cardFront = cards.GetValueOrDefault(name + "_rarity") ?? asset.NonRarityPortrait;
        }
        foreach (var asset in _characterAssets)
            asset.SpecialAbilityCard = cards.GetValueOrDefault(asset.typeId.ToString().ToLowerInvariant() + "_special_attack")
                ?? cards.GetValueOrDefault("missing");
    }

    private async Task LoadProjectiles(string[] pictures)
    {
        foreach (var (name, sprite) in await LoadAtlas(pictures, "ProjectileAtlas") ?? []) _projectileSprites.Add(name, sprite);
    }

    /// A folder of pictures, by their names. Without them the game can't go on.
    private static async Task<Dictionary<string, Sprite>?> LoadAtlas(string[] pictures, string folder)
    {
        var files = pictures.Where(file => file.StartsWith(folder + "/", StringComparison.Ordinal)).ToArray();
        // ToArray starts every load before the first is awaited. A lazy query would start them one
        // by one, and again at each later pass.
        var handles = files.Select(Engine.Assets.Load<Sprite>).ToArray();
        foreach (var handle in handles) await handle.AsTask();

        // Checked after the waiting, so that errors of all the loads are known; the first in file
        // order is reported.
        string? fault = files.Length == 0
            ? $"There are no pictures in content/{folder}." : handles.FirstOrDefault(handle => handle.Error is not null)?.Error!.Message;
        // Keys are bare names, so Cards/fireball.png becomes "fireball". Two files that differ
        // just in subfolder or ending would make ToDictionary throw.
        if (fault is null) return handles.ToDictionary(handle => Path.GetFileNameWithoutExtension(handle.Address), handle => handle.Result!);
        ErrorBroker.FatalClientError(ErrorBroker.ClientErrorCode.ResourceError, fault);
        return null;
    }

    public Sprite? GetProjectileSprite(string spriteName) => _projectileSprites.GetValueOrDefault(spriteName);
    public Sprite? GetSpecialAbilityCard(CharacterTypeId typeId) => GetCharacterAsset(typeId, false)?.SpecialAbilityCard;
    public Sprite? GetCharacterPortrait(CharacterTypeId typeId, string variant, bool raritySpecificShape) =>
        GetCharacterAsset(typeId, false)?.GetCharacterPortrait(variant, raritySpecificShape);

    public Sprite? GetSpellCardFront(SpellTypeId id, bool raritySpecificShape) =>
        GetSpellAsset(id) is { } asset ? raritySpecificShape ? asset.cardFront : asset.NonRarityPortrait : null;

    public Sprite? GetHeroTypeIconSprite(HeroRoleType roleType) => _characterRoleIcons.GetValueOrDefault(roleType);
    public Sprite? GetHeroTypeIconSprite(CharacterTypeId typeId) => World.GetHeroDef(typeId) is { } hero ? GetHeroTypeIconSprite(hero.RoleType) : null;

    /// <summary>
    /// A skin is a hero together with one of its looks, so its card is that look's portrait; an
    /// unknown skin gives null.
    /// </summary>
    public Sprite? GetHeroSkinCardSprite(HeroSkinId skinId) =>
        World.GetHeroSkin(skinId) is { } skin
            ? GetCharacterPortrait(skin.HeroId, skin.VisualVariantSkin, true)
            : null;
}
