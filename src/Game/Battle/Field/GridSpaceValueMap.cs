/*
 * Holds one combined value per cell, made of what several handles contribute. _entryDict keeps the
 * contributions by handle and cell, and _valueMap keeps the result, so reading costs one array
 * access while writing does the combining. SetValue and RemoveAllWithHandle change the
 * contributions first and then recalculate the cells concerned. A new room layout drops all
 * contributions, so the owners have to set theirs again.
 */
using Proto;
using static Game.Battle.GridSpaceTools;

namespace Game.Battle;

/// A value for each cell of a room, to which several can add.
public partial interface IGridSpaceValueMap<TValue, THandle>
{
    /// <summary>
    /// False when the cell lies outside the grid, in which case nothing is kept.
    /// </summary>
    bool SetValue(Vector2Int gridSpaceCoord, TValue value, THandle handle);
    bool GetValue(Vector2Int gridSpaceCoord, out TValue value);
    void RemoveAllWithHandle(THandle handle);
    void OnSetRoomLayout(RoomLayout roomLayout);
    void DebugDraw(DebugDrawFillType fillType, Func<TValue, Color> colorFunc);
}

/// Keeps what everybody contributes apart, and what it comes to ready for reading.
public partial class GridSpaceValueMap<TValue, THandle> : IGridSpaceValueMap<TValue, THandle> where THandle : notnull
{
    private readonly TValue _defaultValue;
    /// <summary>
    /// Should give the same result in any order, since contributions are combined in the order of a
    /// dictionary.
    /// </summary>
    private readonly Func<TValue, TValue, TValue> _valueCombineFunc;
    /// <summary>
    /// Holds only cells that passed CoordIsValid, which is why RecalculateValueAtCoord can index
    /// the array without a test.
    /// </summary>
    private readonly Dictionary<THandle, Dictionary<Vector2Int, TValue>> _entryDict = [];
    private TValue[] _valueMap = [];
    private int _width, _height, _currentGeneration;

    /// Combining starts from the default value.
    public GridSpaceValueMap(RoomLayout roomLayout, TValue defaultValue, Func<TValue, TValue, TValue> valueCombineFunc)
    {
        (_defaultValue, _valueCombineFunc) = (defaultValue, valueCombineFunc);
        RegenerateMap(roomLayout.GridSpaceWidth, roomLayout.GridSpaceHeight);
    }

    public bool SetValue(Vector2Int gridSpaceCoord, TValue value, THandle handle)
    {
        if (!CoordIsValid(gridSpaceCoord)) return false;
        if (!_entryDict.TryGetValue(handle, out var values)) _entryDict.Add(handle, values = []);
        // A second value from the same handle for the same cell replaces the first and is not
        // combined with it.
        values[gridSpaceCoord] = value;
        RecalculateValueAtCoord(gridSpaceCoord);
        return true;
    }

    /// <summary>
    /// Outside the grid the default value stands in, and the result is true there as well, so it
    /// can't serve as a bounds test.
    /// </summary>
    public bool GetValue(Vector2Int gridSpaceCoord, out TValue value)
    {
        value = CoordIsValid(gridSpaceCoord) ? _valueMap[IndexOf(gridSpaceCoord)] : _defaultValue;
        return true;
    }

    public void RemoveAllWithHandle(THandle handle)
    {
        // The contributions leave the dictionary before their cells are recalculated, or they
        // would be counted once more.
        if (!_entryDict.Remove(handle, out var values)) return;
        foreach (var cell in values.Keys) RecalculateValueAtCoord(cell);
    }

    public void OnSetRoomLayout(RoomLayout roomLayout)
    {
        if (roomLayout.GridSpaceWidth == _width && roomLayout.GridSpaceHeight == _height) Clear();
        else RegenerateMap(roomLayout.GridSpaceWidth, roomLayout.GridSpaceHeight);
    }

    private bool CoordIsValid(Vector2Int cell) => (uint)cell.X < (uint)_width && (uint)cell.Y < (uint)_height;
    private int IndexOf(Vector2Int cell) => cell.Y * _width + cell.X;

    private void RecalculateValueAtCoord(Vector2Int cell)
    {
        // Starts afresh each time, because a combining function need not have an inverse by which
        // one contribution could be taken out. With addition, a default of 0 and two contributions
        // of -5 the cell holds -10, and -5 after one of them has gone.
        var value = _defaultValue;
        foreach (var values in _entryDict.Values)
            if (values.TryGetValue(cell, out var contribution)) value = _valueCombineFunc(value, contribution);
        _valueMap[IndexOf(cell)] = value;
    }

    private void RegenerateMap(int width, int height)
    {
        (_width, _height) = (width, height);
        // Clear fills the array and therefore has to come after its creation.
        _valueMap = new TValue[width * height];
        Clear();
    }

    private void Clear()
    {
        _entryDict.Clear();
        // A new or used array needs this alike, as the default value may differ from the zero
        // value of TValue.
        Array.Fill(_valueMap, _defaultValue);
        _currentGeneration++;
    }

    public void DebugDraw(DebugDrawFillType fillType, Func<TValue, Color> colorFunc)
    {
        // Draws all cells, those at the default value too, and leaves it to colorFunc to set them
        // apart.
        for (int y = 0; y < _height; y++)
            for (int x = 0; x < _width; x++)
                DebugDrawGridSpaceCell(new Vector2Int(x, y), colorFunc(_valueMap[y * _width + x]), fillType);
    }
}

/// Adds what is contributed.
public sealed class FloatGridSpaceValueMap<THandle>(RoomLayout roomLayout, float defaultValue)
    : GridSpaceValueMap<float, THandle>(roomLayout, defaultValue, static (x, y) => x + y) where THandle : notnull;
