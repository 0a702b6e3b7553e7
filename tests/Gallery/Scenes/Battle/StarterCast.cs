/*
 * Imports the character assets from the host's content index and lays their pictures out in rows
 * once loading has finished. Open only starts the import and a routine; ShowAll waits in that
 * routine and fills the rows through ShowRow. ShowRow counts absent pictures in _missing, which
 * Visit reads after the same completion check.
 */
using Engine;
using Game.Battle;

namespace Gallery;

/// Everybody and every card of the game, as the registry hands them out: heroes and their special powers, foes, boxes, spells and what flies.
public sealed class StarterCast : IGalleryScene
{
    private const float Cell = 128, Left = 64;

    private NewCharacterAssets _cast = null!;
    private int _missing;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, new Color(0.29f, 0.31f, 0.66f));
        _cast = NewCharacterAssets.Import(host.Part<AssetStore>().Index);
        _cast.Init();
        host.Routines.Start(null, ShowAll());
    }

    private IEnumerator<object?> ShowAll()
    {
        while (!_cast.HasInitCompleted()) yield return null;

        var heroes = _cast.AllCharacterAssets.Where(asset => asset.IsHero).ToArray();
        var foes = _cast.AllCharacterAssets.Where(asset => !asset.IsHero && asset.visualVariations.Count > 0);
        var boxes = _cast.AllCharacterAssets.SelectMany(asset => asset.scaffolds);
        ShowRow(1250, heroes.Select(hero => hero.GetCharacterPortrait("", true)));
        ShowRow(1080, heroes.Select(hero => hero.SpecialAbilityCard));
        ShowRow(920, foes.Select(foe => foe.GetCharacterPortrait("", true)));
        ShowRow(740, boxes.Select(box => Engine.Assets.LoadNow<Sprite>(box.Address + "[whole]").Result), Cell * 0.8f);
        ShowRow(540, _cast.AllSpellAssets.Select(spell => spell.cardFront));
        ShowRow(380, _cast.AllCharacterAssets.SelectMany(asset => asset.Def.Projectiles ?? []).Select(flying => _cast.GetProjectileSprite(flying.SpriteName)));
    }

    /// <summary>
    /// Wide pictures shrink to the step and small ones keep their size: at a step of 128 a width of
    /// 256 gives scale 0.5, a width of 64 gives 1. An absent picture still uses up its step, so it
    /// leaves a gap.
    /// </summary>
    private void ShowRow(float y, IEnumerable<Sprite?> pictures, float step = Cell)
    {
        float x = Left;
        foreach (var picture in pictures)
        {
            if (picture is null) _missing++;
            else picture.Show(x, y).Transform.LocalScale = Vector3.One * MathF.Min(1, step / picture.Size.X);
            x += step;
        }
    }

    public void Visit(Visitor visitor)
    {
        visitor.Until(() => _cast.HasInitCompleted(), "the pictures are there");
        // ShowAll may see the completion only when its routine next runs, and until then _missing
        // is 0 for lack of rows.
        visitor.Wait(2);
        visitor.Expect(_missing == 0, "nobody lacks a picture");
        visitor.Expect(visitor.Look().Colors(new Rect(0, 0, 768, 1365)) > 500, "they are seen");
    }
}
