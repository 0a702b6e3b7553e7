/*
 * Builds a made-up player with five heroes and a saved team of three, opens the team selector on
 * it and drags heroes about. Open has to create the heroes and store the loadout before it sets
 * the selector up. Visit then checks a drop that misses and one that replaces a hero, reading the
 * result from the selector's hero ids, and disposes the player at the end.
 */
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Meta;
using Proto;

namespace Gallery;

/// The team before a run: three places, and heroes that are dragged into them.
public sealed class TeamSelection : IGalleryScene
{
    /// <summary>
    /// The order matters: the first three form the saved team, so the wizard stands in place 1, and
    /// the last two stay free to be dragged.
    /// </summary>
    private static readonly (CharacterTypeId Id, Rarity Rarity, ElementalType Element)[] Heroes =
    [
        (CharacterTypeId.CorvanGenericPaladin, Rarity.Rare, ElementalType.Earth), (CharacterTypeId.PellixGenericWizard, Rarity.Epic, ElementalType.Fire),
        (CharacterTypeId.BrodmarGenericWarrior, Rarity.Common, ElementalType.Air), (CharacterTypeId.OswennaGenericArcher, Rarity.Rare, ElementalType.Air),
        (CharacterTypeId.DravekGenericBarbarian, Rarity.Epic, ElementalType.Earth),
    ];

    private MadeUpPlayer _player = null!;
    private TeamSelectorUi _selector = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.NightLight);
        NewCharacterAssets.Import(ContentIndex.Default).Init();
        _player = new MadeUpPlayer(host: host);
        foreach (var (id, rarity, element) in Heroes)
        {
            _player.Hero(id, rarity, 9 + (int)rarity, 2, 0);
            // Relies on the hero just made being the last in the list.
            _player.World.Heroes.Heroes_[^1].ElementalType = element;
        }
        var team = new SavedLoadout { Heroes = { Heroes[..3].Select(hero => new SavedLoadout.Types.SavedLoadoutHero { HeroId = hero.Id }) } };
        _player.Player.UpdateSavedLoadoutsByServer([team], "gallery");
        _selector = Assets.LoadNow<Template>("Battle/Hud/TeamSelectorUi").Result!.Instantiate<TeamSelectorUi>(Canvas.Create("Screen").Transform);
        _selector.Setup(null);
    }

    public void Visit(Visitor visitor)
    {
        visitor.Wait(10);
        var editor = _selector.Get<TeamSelectorCardDragAndDropComponent>()!;
        var (archer, place) = (editor.GetDragItem(CharacterTypeId.OswennaGenericArcher)!, editor.GetDropSlot(1)!);
        Vector2 from = Visitor.MiddleOf(archer.Transform), to = Visitor.MiddleOf(place.Transform);

        visitor.Drag(from, from + new Vector2(0, 150));
        // A hero can be dragged only while outside the team, so this shows both that the archer is
        // still free and that place 1 is unchanged.
        visitor.Expect(archer.CanBeDragged() && _selector.GetHeroIds()[1] == CharacterTypeId.PellixGenericWizard,
            "who is dropped beside the places stays at home");
        visitor.Drag(from, to);
        // The whole order is compared, so the paladin and the warrior must also have kept places 0
        // and 2.
        visitor.Expect(_selector.GetHeroIds()
            .SequenceEqual([CharacterTypeId.CorvanGenericPaladin, CharacterTypeId.OswennaGenericArcher, CharacterTypeId.BrodmarGenericWarrior]),
            "the archer takes the wizard's place");
        visitor.Expect(!archer.CanBeDragged() && editor.GetDragItem(CharacterTypeId.PellixGenericWizard)!.CanBeDragged(), "the wizard can come back");
        visitor.Wait(60);
        _player.Dispose();
    }
}
