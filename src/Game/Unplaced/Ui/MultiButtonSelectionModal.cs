using Engine.Ui;
using Game.Floor;

namespace Game.Ui;

public sealed partial class MultiButtonSelectionModal
{
    public void Setup<M>(IEnumerable<M> content, Action<M, Image>? spriteAction, Action<M> onClick, LocalizedKey localizedTitle)
    {
        _titleText.SetLocalizationReference(localizedTitle);
        foreach (var item in content)
        {
            var made = MultiButtonSelectItem.Create(_contentRoot);
            spriteAction?.Invoke(item, made.Icon);
            made.Button.OnClick.AddListener(() =>
            {
                onClick(item);
                Close();
            });
        }
    }
}
