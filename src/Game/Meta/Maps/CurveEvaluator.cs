using Proto.Math;
using Curve = Proto.Math.Curve;

namespace Game.Meta;

/// Finds places along an authored path. Its nodes have scores, so that a map with few markers uses the best ones.
public sealed class CurveEvaluator
{
    public const int HighestScore = 5;

    private static readonly List<Vec2> _lerpTmpList = new(2);

    private readonly Curve _curveConfig;
    private readonly List<CurveNode>[] _nodesByScore = new List<CurveNode>[HighestScore + 1];
    private readonly List<CurveNode> _fallback;

    public CurveEvaluator(Curve curve)
    {
        _curveConfig = curve;
        _fallback = [.. curve.Nodes];
        for (int score = 0; score <= HighestScore; score++) _nodesByScore[score] = _fallback.FindAll(node => node.Score <= score);
    }

    public int GetNumberOfNodes() => _curveConfig.Nodes.Count;

    /// The lowest score that gives so many nodes.
    public uint GetScoreForNodeRequirement(int requiredNodeCount)
    {
        int score = Array.FindIndex(_nodesByScore, nodes => nodes.Count >= requiredNodeCount);
        return score < 0 ? HighestScore : (uint)score;
    }

    private List<CurveNode> NodesUpTo(uint score) => score > HighestScore ? _fallback : _nodesByScore[score];

    public bool EvaluateNode(int node, uint curveScore, out Vec2 position)
    {
        var nodes = NodesUpTo(curveScore);
        position = nodes.Count == 0 ? new Vec2() : nodes[Math.Clamp(node, 0, nodes.Count - 1)].Point;
        return nodes.Count > 0;
    }

    /// The place at the share `t` of the way from one node to another.
    public bool LerpNodes(int first, int last, uint maxScore, float t, out Vec2 position)
    {
        position = new Vec2();
        var nodes = NodesUpTo(maxScore);
        if (nodes.Count == 0) return false;
        (first, last) = (Math.Clamp(first, 0, nodes.Count - 1), Math.Clamp(last, 0, nodes.Count - 1));
        float length = nodes[last].CumulativeDistance - nodes[first].CumulativeDistance;
        _lerpTmpList.Clear();
        if (!WalkBetweenNodes(first, last, maxScore, length, Maths.Clamp01(t) * length, 0, _lerpTmpList) || _lerpTmpList.Count == 0) return false;
        position = _lerpTmpList[0];
        return true;
    }

    /// The anchors are counted among the nodes up to a score.
    public bool WalkBetweenNodes(int anchorNode1, int anchorNode2, uint anchorNodesScore, float stepDistance, float stepOffsetStart, float stepOffsetEnd,
        List<Vec2> outPositions)
    {
        if (anchorNode2 < anchorNode1 || stepDistance < 0) return false;
        (anchorNode1, anchorNode2) = (Math.Max(anchorNode1, 0), Math.Max(anchorNode2, 0));
        int first = -1, count = 0;
        for (int i = 0; i < _fallback.Count; i++)
        {
            if (_fallback[i].Score > anchorNodesScore) continue;
            if (count == anchorNode1) first = i;
            if (count++ == anchorNode2) return WalkBetweenNodes(first, i, stepDistance, stepOffsetStart, stepOffsetEnd, outPositions);
        }
        return false;
    }

    /// Points at equal steps along the path; what is left over is shared between both ends.
    public bool WalkBetweenNodes(int first, int last, float stepDistance, float stepOffsetStart, float stepOffsetEnd, List<Vec2> outPositions)
    {
        if (first < 0 || last < first || last >= _fallback.Count || stepOffsetStart < 0 || stepOffsetEnd < 0 || stepDistance <= 0) return false;
        int end = EndNode(first, last, ref stepOffsetEnd);
        float way = _fallback[end].CumulativeDistance - _fallback[first].CumulativeDistance - (stepOffsetEnd + stepOffsetStart);
        if (way <= 0) return false;

        float next = (way - MathF.Floor(way / stepDistance) * stepDistance) / 2 + stepOffsetStart;
        for (int i = first; i < end; i++)
        {
            var (from, to) = (_fallback[i].Point, _fallback[i + 1].Point);
            float length = _fallback[i + 1].DistanceFromLastNode, limit = i == end - 1 ? length - stepOffsetEnd : length;
            for (; next < limit; next += stepDistance)
                outPositions.Add(new Vec2 { X = from.X + next / length * (to.X - from.X), Y = from.Y + next / length * (to.Y - from.Y) });
            next -= length;
        }
        return true;
    }

    /// Whole segments that the end offset covers are left out. One that covers everything covers nothing.
    private int EndNode(int first, int last, ref float offset)
    {
        if (offset <= 0) return last;
        int end = last;
        while (end > first && offset >= _fallback[end].DistanceFromLastNode) offset -= _fallback[end--].DistanceFromLastNode;
        return end == first ? last : end;
    }
}
