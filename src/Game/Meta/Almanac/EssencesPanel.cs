using Engine.Ui;
using Game.Floor;
using Game.Ui;
using Proto;

namespace Game.Meta;

/// How much essence of each element the player has.
public sealed class EssencesPanel : InventorySubPanelBase
{
    private static readonly ElementalType[] Elements =
        [ElementalType.Air, ElementalType.Fire, ElementalType.Earth, ElementalType.Water, ElementalType.Aether, ElementalType.Mirethal];

    private UiRect _essenceCurrencyGroupRoot = null!;
    private readonly Dictionary<ElementalType, EssenceCurrencyGroup> _essenceCurrencyGroups = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        var frame = BuildPage(LocalizationEntries.MENU_ESSENCES);
        var hint = GameKit.Print(frame, 26, LocalizationEntries.MENU_ESSENCES_MESSAGE, isSecond: true);
        hint.Rect.Top(76, 30, 44);
        hint.SmallestSize = 20;
        _essenceCurrencyGroupRoot = Kit.Scroll(frame.AddRect("Window").Fill(30, 44, 30, 108), 8).Content!;
    }

    public override void OnPlayerInventoryChanged() => PopulateEssenceCurrencyGroups();

    public void PopulateEssenceCurrencyGroups()
    {
        if (_essenceCurrencyGroups.Count == 0)
            foreach (var element in Elements)
            {
                var group = _essenceCurrencyGroups[element] = EssenceCurrencyGroup.Create(_essenceCurrencyGroupRoot);
                group.Setup(element);
            }
        foreach (var token in Rozaru.Player.Get()?.Inventory?.ElementalTokens ?? Enumerable.Empty<Proto.Player.Inventory.Types.ElementalToken>())
        {
            if (!_essenceCurrencyGroups.TryGetValue(token.ElementalType, out var group)) continue;
            var count = token.TokenType switch
            {
                TokenType.Essence => group.EssenceCountText,
                TokenType.PureEssence => group.EssencePureCountText,
                TokenType.PrimalEssence => group.EssencePrimalCountText,
                _ => null,
            };
            count?.SetNumber(token.NumberOwned);
        }
    }
}
