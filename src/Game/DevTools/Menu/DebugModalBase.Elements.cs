using Engine.Ui;
using Game.Floor;
using Game.Ui;

namespace Game.DevTools;

public abstract partial class DebugModalBase<T>
{
    public enum TemplateType { Invalid, NormalButton, CheckBox, Slider, Title }

    /// Shown where its tags fit the scene and the dialog below the menu.
    public abstract partial class DebugFilterable
    {
        internal readonly HashSet<string> _mustTags = [], _anyTags = [], _noneTags = [];

        public DebugFilterable MustTags(params IEnumerable<string> tags) => Add(_mustTags, tags);
        public DebugFilterable AnyTags(params IEnumerable<string> tags) => Add(_anyTags, tags);

        private DebugFilterable Add(HashSet<string> to, IEnumerable<string> tags)
        {
            to.UnionWith(tags);
            return this;
        }

        public bool FulfilsFilter(IReadOnlySet<string> tags) =>
            _mustTags.IsSubsetOf(tags) && !_noneTags.Overlaps(tags) && (_anyTags.Count == 0 || _anyTags.Overlaps(tags));
    }

    public sealed partial class DebugPage(T pageId, string pageTitle, bool showOptionText = false) : DebugFilterable
    {
        public T PageId { get; } = pageId;
        public string PageTitle { get; } = pageTitle;
        public bool ShowOptionText { get; } = showOptionText;
        public List<DebugElement> Elements { get; } = [];

        public bool AreAllChildrenFiltered(IReadOnlySet<string> tags) => !Elements.Exists(element => element.FulfilsFilter(tags));

        /// The page's tags hold for the element too, but for those that hide.
        public TElement AddElement<TElement>(TElement element) where TElement : DebugElement
        {
            element.MustTags(_mustTags);
            element.AnyTags(_anyTags);
            Elements.Add(element);
            return element;
        }

        public DebugButton AddButton(string title, Action? onClick) => AddElement(new DebugButton(title, onClick));
        public DebugCheckButton AddButtonCheck(string title, bool current, Action<bool> onClick) => AddElement(new DebugCheckButton(title, current, onClick));

        public DebugSlider AddSlider(Func<float, string> titleFunc, float minValue, float maxValue, float startValue, Action<float> onChange,
            bool onContinuousChange) =>
            AddElement(new DebugSlider(titleFunc, minValue, maxValue, startValue, onChange, onContinuousChange));

        public DebugEnumButton<M> AddEnumButton<M>(Func<M, string> titleFunc, M enumVal, Action<M> onChange, params M[] hide) where M : struct, Enum =>
            AddElement(new DebugEnumButton<M>(titleFunc, enumVal, onChange, hide));
    }

    public abstract partial class DebugElement(string title) : DebugFilterable
    {
        private string[]? _titleSearchStrings;

        public string Title => title;
        public bool ShowInSearch { get; private protected set; } = true;
        public string[] TitleSearchStrings => _titleSearchStrings ??= title.ToLowerInvariant().Replace('\n', ' ').Split(' ');
        public abstract TemplateType TemplateType { get; }

        public virtual void Reset() => ShowInSearch = true;

        /// Takes a widget of its kind, which another element had before.
        internal abstract void Setup(Component widget);
    }

    public partial class DebugButton(string title, Action? onClick = null) : DebugElement(title)
    {
        private Color _color = DefaultColor;
        private float _width = DefaultWidth;

        public override TemplateType TemplateType => TemplateType.NormalButton;

        internal override void Setup(Component widget)
        {
            var button = (ScalingButton)widget;
            button.Object.GetInChildren<Image>()!.Color = _color;
            button.Rect.SetWidth(_width);
            SetText(button, Title);
            button.OnClick.RemoveAllListeners();
            if (onClick is not null) button.OnClick.AddListener(onClick);
        }
    }

    public sealed class DebugCheckButton(string title, bool current, Action<bool> onClick) : DebugElement(title)
    {
        private bool _current = current;

        public override TemplateType TemplateType => TemplateType.CheckBox;

        internal override void Setup(Component widget)
        {
            var button = (ScalingButton)widget;
            button.Interactable = true;
            SetText(button, Title);
            button.OnClick.RemoveAllListeners();
            button.OnClick.AddListener(() =>
            {
                _current = !_current;
                button.SetToggle(_current);
                onClick(_current);
            });
            button.SetToggle(_current);
        }
    }

    /// Goes to the next value with each press.
    public sealed class DebugEnumButton<M>(Func<M, string> titleFunc, M enumVal, Action<M> onChange, M[] hide)
        : DebugButton(titleFunc(enumVal)) where M : struct, Enum
    {
        private M _enumVal = enumVal;

        internal override void Setup(Component widget)
        {
            base.Setup(widget);
            var button = (ScalingButton)widget;
            var values = Enum.GetValues<M>();
            SetText(button, titleFunc(_enumVal));
            button.OnClick.AddListener(() =>
            {
                do _enumVal = values[(Array.IndexOf(values, _enumVal) + 1) % values.Length];
                while (hide.Contains(_enumVal));
                onChange(_enumVal);
                SetText(button, titleFunc(_enumVal));
            });
        }
    }

    public sealed class DebugSlider(Func<float, string> titleFunc, float minValue, float maxValue, float startValue, Action<float> onChange,
        bool onContinuousChange) : DebugElement(titleFunc(minValue))
    {
        private float _value = startValue;
        private DebugSliderWidget? _sliderRef;

        public override TemplateType TemplateType => TemplateType.Slider;
        public Slider? Slider => _sliderRef?.Slider;

        public float Value
        {
            get => _value;
            set
            {
                _value = Math.Clamp(value, minValue, maxValue);
                if (Slider is { } slider) slider.Value = _value;
            }
        }

        public override void Reset() => _sliderRef = null;

        internal override void Setup(Component widget)
        {
            _sliderRef = (DebugSliderWidget)widget;
            _sliderRef.Show(minValue, maxValue, _value, titleFunc(_value), Change, Release);
        }

        private void Change(float value)
        {
            if (onContinuousChange) onChange(value);
            _value = value;
            _sliderRef?.Text.SetNonLocalizedText(titleFunc(value));
        }

        private void Release(float value)
        {
            if (!onContinuousChange) onChange(value);
        }
    }

    public sealed partial class DebugTitle : DebugElement
    {
        private float _height = DefaultHeight;

        public DebugTitle(string title) : base(title) => ShowInSearch = false;

        public override TemplateType TemplateType => TemplateType.Title;

        internal override void Setup(Component widget)
        {
            var label = (LocalizedTextLabel)widget;
            label.Rect.SetHeight(_height);
            label.SetNonLocalizedText(Title);
        }
    }

    private static void SetText(Component widget, string text) => widget.Object.GetInChildren<LocalizedTextLabel>()!.SetNonLocalizedText(text);
}
