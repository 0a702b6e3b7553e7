/*
 * Gives debug pages short ways to add elements and to adjust them. The `Add` methods of a page end
 * in `AddElement`, and the setters return the element they changed, so calls can be chained in one
 * expression.
 */
namespace Game.DevTools;

public abstract partial class DebugModalBase<T>
{
    public abstract partial class DebugFilterable
    {
        /// <summary>
        /// Takes single tags or a whole collection, thanks to `params` on an enumerable.
        /// </summary>
        public DebugFilterable NoneTags(params IEnumerable<string> tags) => Add(_noneTags, tags);
    }

    public sealed partial class DebugPage
    {
        public DebugTitle AddTitle(string title) => AddElement(new DebugTitle(title));
        /// <summary>
        /// A title with no text and a height of 0 serves as the break.
        /// </summary>
        public DebugTitle AddLineBreak() => AddTitle("").SetHeight(0);
        public DebugCheckButton AddButtonCheck(DebugCheckButton button) => AddElement(button);
        /// <summary>
        /// An unknown state (null) shows as unchecked. The new state isn't passed on, so `onClick`
        /// has to find out for itself what to switch.
        /// </summary>
        public DebugCheckButton AddButtonCheck(string title, bool? current, Action onClick) => AddButtonCheck(title, current ?? false, _ => onClick());
    }

    public abstract partial class DebugElement
    {
        /// <summary>
        /// Returns the base type, so setters of a derived element, such as `SetColor`, have to come
        /// before it in a chain.
        /// </summary>
        public DebugElement SetSearchable(bool isSearchable)
        {
            ShowInSearch = isSearchable;
            return this;
        }
    }

    public partial class DebugButton
    {
        public DebugButton SetColor(Color color)
        {
            _color = color;
            return this;
        }

        public DebugButton SetWidth(float width)
        {
            _width = width;
            return this;
        }
    }

    public sealed partial class DebugTitle
    {
        public DebugTitle SetHeight(float height)
        {
            _height = height;
            return this;
        }
    }

    public const string MainMenuSceneTag = "MainMenu", LevelSceneTag = "Level", DeprecatedTag = "Deprecated";

    public override bool IsDebugOptionsModal() => true;
}
