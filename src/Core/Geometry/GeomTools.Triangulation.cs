using Engine;

namespace Core;

public static partial class GeomTools
{
    /// Three indices for each triangle of a simple clockwise polygon.
    public static int[] Triangulate(ReadOnlySpan<Vector2> vertices)
    {
        if (vertices.Length < 3) throw new ArgumentException($"A polygon has three corners or more, not {vertices.Length}.", nameof(vertices));
        return new EarClipper(vertices).Run();
    }

    private struct Vertex
    {
        public int originalIndex;
        public Vector2 pos;
        public bool earCandidate;      // the corner is convex or straight
        public bool ear;               // and can be cut off
    }

    private struct EarClipper
    {
        private readonly Vertex[] _vertices;
        private readonly int[] _triangles;
        private int _vertexCount, _triangleCount;

        public EarClipper(ReadOnlySpan<Vector2> vertices)
        {
            _vertexCount = vertices.Length;
            _vertices = new Vertex[_vertexCount];
            _triangles = new int[3 * (_vertexCount - 2)];
            for (int i = 0; i < _vertexCount; i++) _vertices[i] = new Vertex { originalIndex = i, pos = vertices[i] };
            for (int i = 0; i < _vertexCount; i++) UpdateCandidate(i);
            for (int i = 0; i < _vertexCount; i++) UpdateEar(i);
        }

        public int[] Run()
        {
            while (_vertexCount > 3) CutOff(FindLastEar());
            Add(0, 1, 2);
            return _triangles;
        }

        private readonly int FindLastEar()
        {
            for (int i = _vertexCount - 1; i >= 0; i--)
                if (_vertices[i].ear) return i;
            throw new ArgumentException("The polygon is not clockwise, or crosses itself.", "vertices");
        }

        private void CutOff(int ear)
        {
            Add(Before(ear), ear, After(ear));
            _vertexCount--;
            Array.Copy(_vertices, ear + 1, _vertices, ear, _vertexCount - ear);

            int next = ear % _vertexCount, previous = Before(next);
            UpdateCandidate(previous);
            UpdateCandidate(next);
            UpdateEar(previous);
            UpdateEar(next);
        }

        private readonly void UpdateCandidate(int i) =>
            _vertices[i].earCandidate = Area(_vertices[Before(i)].pos, _vertices[i].pos, _vertices[After(i)].pos) >= 0;

        private readonly void UpdateEar(int i) => _vertices[i].ear = _vertices[i].earCandidate && IsEmptyCorner(i);

        /// Only corners that point inwards can stand in the way.
        private readonly bool IsEmptyCorner(int i)
        {
            int previous = Before(i), next = After(i);
            for (int other = 0; other < _vertexCount; other++)
                if (other != previous && other != i && other != next && !_vertices[other].earCandidate
                    && PointInTriangle(_vertices[other].pos, _vertices[previous].pos, _vertices[i].pos, _vertices[next].pos))
                    return false;
            return true;
        }

        private readonly int Before(int i) => i == 0 ? _vertexCount - 1 : i - 1;
        private readonly int After(int i) => i + 1 == _vertexCount ? 0 : i + 1;

        private void Add(int a, int b, int c)
        {
            _triangles[_triangleCount++] = _vertices[a].originalIndex;
            _triangles[_triangleCount++] = _vertices[b].originalIndex;
            _triangles[_triangleCount++] = _vertices[c].originalIndex;
        }
    }
}
