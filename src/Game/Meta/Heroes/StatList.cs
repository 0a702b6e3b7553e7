/*
 * Builds a column of stat lines at run time: rows of name, value and benefit, with spaces and
 * titles between the groups. Create makes the column, Add walks a stat list and hands its values
 * to AddRow, and each nested list goes through AddPart. Rows, spaces and titles all come from
 * AddLine, which remembers them so that Clear can take them away before the column is filled anew.
 */
using Engine.Ui;
using Game.Ui;
using static Game.Client.StatsOutputTools;
using StatType = Game.Client.StatsOutputTools.StatsOutputData.StatType;

namespace Game.Meta;

/// A column with a line for each value of a stat list, and a title above each list inside it.
public sealed class StatList : Component
{
    private const float RowHeight = 42, SideEffectHeight = 40, SpaceHeight = 12, Gap = 16;      // logical units

    /// <summary>
    /// Holds each line that AddLine made, spaces and titles too. A line made without it would
    /// outlive Clear.
    /// </summary>
    private readonly List<SceneObject> _instantiatedStats = [];

    public static StatList Create(Transform parent)
    {
        var column = parent.AddRect("Stats").Top(0);
        column.Object.Add<Column>(made => (made.FitsHeight, made.Spacing) = (true, new Vector2(0, 2)));
        return column.Object.Add<StatList>();
    }

    public void Clear()
    {
        foreach (var line in _instantiatedStats) line.Destroy();
        _instantiatedStats.Clear();
    }

    /// Lists inside the lists inside it are left out.
    public void Add(StatsOutputData data, bool showBenefit)
    {
        // Values of the outermost list come first, with no space or title above them.
        foreach (var pair in data.StatValues.Values) AddRow(pair, showBenefit);
        foreach (var nested in data.NestedData)
        {
            AddPart(nested, showBenefit);
            // Two levels are reached: the nested lists and those directly inside them.
            foreach (var inner in nested.NestedData) AddPart(inner, showBenefit);
        }
    }

    private void AddPart(StatsOutputData data, bool showBenefit)
    {
        AddSpace();
        if (data.HasValue(StatType.Title)) AddTitle(data, StatType.Title);
        // The title was already drawn as a heading, so it gets no row of its own.
        foreach (var (type, pair) in data.StatValues)
            if (type != StatType.Title) AddRow(pair, showBenefit);
    }

    public void AddRow(StatsOutputData.StatsPair statPair, bool showBenefit = false)
    {
        var row = AddLine("Stat", RowHeight);
        var (name, value, benefit) = (GameKit.Print(row, 27, isSecond: true), GameKit.Print(row, 27), GameKit.Print(row, 27));
        Place(name, 0, 0.5f, TextAlign.Left);
        Place(value, 0.5f, 0.84f, TextAlign.Right);
        Place(benefit, 0.84f, 1, TextAlign.Right);
        benefit.Color = Palette.Gain;
        statPair.SetupLocalizedName(name);
        statPair.SetupLocalizedValue(value);
        // Has to come after Place, which would set the left anchor back to 0.5, and after the name
        // has its text, because that text is measured.
        BeginAfter(value, name);
        if (showBenefit) statPair.SetupLocalizedBenefit(benefit);
        else benefit.Object.ActiveSelf = false;
        // Trimming first keeps a single plus: "5" and "+5" both end as "+5".
        if (showBenefit && statPair.BenefitValue.HasValue()) benefit.SetNonLocalizedText("+" + benefit.Text.TrimStart('+'));
        // Only the minimum changes, to 40; the preferred height stays 42.
        if (statPair.StatType == StatType.SideEffect) row.Object.Get<LayoutElement>()!.Minimum = new Vector2(-1, SideEffectHeight);
    }

    /// Between two shares of the row.
    internal static void Place(Label label, float from, float to, TextAlign align)
    {
        (label.Rect.AnchorMin, label.Rect.AnchorMax) = (new Vector2(from, 0), new Vector2(to, 1));
        (label.Align, label.SmallestSize, label.Wraps) = (align, 18, false);
    }

    /// Long values have all the room that a short name leaves.
    internal static void BeginAfter(Label value, Label name) =>
        (value.Rect.AnchorMin, value.Rect.OffsetMin) = (Vector2.Zero, new Vector2(name.MeasureFor(float.PositiveInfinity).X + Gap, 0));

    public void AddSpace() => AddLine("Space", SpaceHeight);

    public void AddTitle(StatsOutputData data, StatType statsType) => data.SetupLocalizedValue(GameKit.Print(AddLine("Title", RowHeight), 28), statsType);

    private UiRect AddLine(string name, float height)
    {
        var line = Transform.AddRect(name);
        line.Object.Add<LayoutElement>(element => element.Preferred = new Vector2(-1, height));
        _instantiatedStats.Add(line.Object);
        return line;
    }
}
