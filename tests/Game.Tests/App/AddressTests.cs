using Game.Battle;
using Game.Floor;
using Proto;

public class AddressTests
{
    [Fact]
    public void Things_have_their_pictures()
    {
        Assert.Equal(Globals.GetEventBannerImageAddress("spring"), Globals.GetEventBannerImageAddress("spring.png"));
        Assert.Equal("Clans/BannerIcons/no_clan_banner.png", Globals.GetClanBannerImageAddress(""));
        Assert.Equal("Elements&Stones[element_dark_Essences_Pure]", Globals.GetElementSpriteAddressByType(ElementalType.Mirethal, TokenType.PureEssence));
        Assert.Equal("Elements&Stones[element_frame]", Globals.GetElementSpriteAddressByType(ElementalType.Neutral, TokenType.Essence));
        Assert.Equal("Dungeon/Backgrounds/light.png", Globals.GetElementalBg(ElementalType.Aether));
        Assert.Equal("Dungeon/ED_crypt_Floor_Art[stairs]", Globals.GetDungeonFloorArtAddress("crypt/stairs"));
        Assert.Equal("ChestIcons[chest_small_wooden_log]", Globals.GetChestSpriteAddress(ChestVisual.SmallWoodenLog));
    }

    [Theory]
    [InlineData("shop/pack_bg_blue", "Shop/Templates/pack_bg_blue.png")]
    [InlineData("shop/gems", "MainMenu[gems]")]
    [InlineData("popups/gift", "LargePopupSprites/gift.png")]
    [InlineData("shop/gems/more", null)]
    [InlineData("world/secret", null)]
    public void The_backend_names_pictures_of_its_folders_only(string reference, string? address) =>
        Assert.Equal(address, Globals.GetCheckedSpriteAddress(reference));

    [Theory]
    [InlineData(CombatMaths.SideEffectId.Frozen, false, "frozen")]
    [InlineData(CombatMaths.SideEffectId.Frozen | CombatMaths.SideEffectId.Slowed, true, "frozen slow")]
    [InlineData(CombatMaths.SideEffectId.Frozen | CombatMaths.SideEffectId.Slowed, false, "")]
    [InlineData(CombatMaths.SideEffectId.Untargetable, true, "")]
    [InlineData(CombatMaths.SideEffectId.None, true, "")]
    public void Ailments_show_their_signs(CombatMaths.SideEffectId effects, bool isDeduced, string signs)
    {
        List<string> addresses = ["old"];
        Globals.GetSideEffectIcons(effects, addresses, isDeduced);
        Assert.Equal(signs, string.Join(' ', addresses.Select(address => address["SideEffectIcons/icon_".Length..^4])));
    }
}
