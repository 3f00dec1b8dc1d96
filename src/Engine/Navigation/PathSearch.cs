using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>
/// A* over the corners of obstacles. From each corner it looks straight at the goal, and considers only the corners of
/// what is in the way, and of what is in the way of those: the cost follows the detour, not the size of the crowd.
/// </summary>
internal sealed class PathSearch
{
    private const int StartNode = -1;
    private const int NoObstacle = -1;
    private const int NodesPerObstacle = 8;

    /// <summary>Among free points equally near to a blocked end, the one nearer to the start wins.</summary>
    private const float TieBreak = 0.001f;

    private readonly List<Obstacle> _obstacles = [];
    private readonly Dictionary<int, Node> _nodes = [];
    private readonly PriorityQueue<int, float> _open = new();
    private readonly List<int> _inTheWay = [];
    private Vector2 _min;
    private Vector2 _max;
    private Vector2 _goal;

    /// <summary>At least 2 corners: from the start to the free point nearest to the end, or as near as one gets.</summary>
    public List<Vector2> Find(Vector2 min, Vector2 max, List<Obstacle> obstacles, Vector2 start, Vector2 end)
    {
        _min = min;
        _max = max;
        _obstacles.Clear();
        _obstacles.AddRange(obstacles);
        _goal = NearestFree(Vector2.Clamp(end, min, max), start);

        foreach (ref Obstacle obstacle in CollectionsMarshal.AsSpan(_obstacles))
            obstacle = obstacle.Sparing(start);

        if (TrySearch(start, out int last) || !obstacles.Exists(obstacle => obstacle.Contains(start)))
            return Corners(last);

        // Wedged between obstacles that all cover the start: better to walk through those than to stay for ever.
        _obstacles.Clear();
        _obstacles.AddRange(obstacles.Where(obstacle => !obstacle.Contains(start)));
        TrySearch(start, out last);
        return Corners(last);
    }

    /// <param name="start">Where to begin.</param>
    /// <param name="last">The corner that sees the goal; without one, the corner that gets nearest to it.</param>
    private bool TrySearch(Vector2 start, out int last)
    {
        _nodes.Clear();
        _open.Clear();
        _nodes[StartNode] = new Node(start, 0, StartNode, IsClosed: false);
        _open.Enqueue(StartNode, 0);
        last = StartNode;
        float leastGap = float.PositiveInfinity;
        while (_open.TryDequeue(out int id, out _))
        {
            Node node = _nodes[id];
            if (node.IsClosed)
                continue;

            _nodes[id] = node with { IsClosed = true };
            var (blocker, share) = FirstInTheWay(node.Point, _goal);
            float gap = Vector2.Distance(node.Point, _goal) * (1 - share) + node.Cost * TieBreak;
            if (blocker == NoObstacle || gap < leastGap)
            {
                last = id;
                leastGap = gap;
            }

            if (blocker == NoObstacle)
                return true;

            Expand(id, node, blocker);
        }

        return false;
    }

    private void Expand(int id, Node node, int blocker)
    {
        _inTheWay.Clear();
        _inTheWay.Add(blocker);
        for (int i = 0; i < _inTheWay.Count; i++)
        {
            Obstacle obstacle = _obstacles[_inTheWay[i]];
            for (int corner = 0; corner < obstacle.CornerCount; corner++)
            {
                Vector2 point = Vector2.Clamp(obstacle.Corner(corner), _min, _max);
                int other = FirstInTheWay(node.Point, point).Obstacle;
                if (other == NoObstacle)
                    Reach(_inTheWay[i] * NodesPerObstacle + corner, point, id, node.Cost + Vector2.Distance(node.Point, point));
                else if (!_inTheWay.Contains(other))
                    _inTheWay.Add(other);
            }
        }
    }

    private void Reach(int id, Vector2 point, int from, float cost)
    {
        if (_nodes.TryGetValue(id, out Node known) && (known.IsClosed || known.Cost <= cost))
            return;

        _nodes[id] = new Node(point, cost, from, IsClosed: false);
        _open.Enqueue(id, cost + Vector2.Distance(point, _goal));
    }

    private (int Obstacle, float Share) FirstInTheWay(Vector2 from, Vector2 to)
    {
        (int Obstacle, float Share) first = (NoObstacle, 1);
        Vector2 way = to - from;
        Vector2 middle = (from + to) / 2;
        Vector2 reach = Vector2.Abs(way) / 2;
        Span<Obstacle> obstacles = CollectionsMarshal.AsSpan(_obstacles);
        for (int i = 0; i < obstacles.Length; i++)
        {
            bool isNear = Vector2.LessThanAll(Vector2.Abs(obstacles[i].Center - middle), obstacles[i].HalfSize + reach);
            if (isNear && obstacles[i].Entry(from, way) is var share && share < first.Share)
                first = (i, Math.Max(0, share));
        }

        return first;
    }

    private List<Vector2> Corners(int last)
    {
        Vector2 lastPoint = _nodes[last].Point;
        var (blocker, share) = FirstInTheWay(lastPoint, _goal);
        List<Vector2> corners = [blocker == NoObstacle ? _goal : Vector2.Lerp(lastPoint, _goal, share * 0.99f)];
        for (int id = last; id != StartNode; id = _nodes[id].From)
            corners.Add(_nodes[id].Point);

        corners.Add(_nodes[StartNode].Point);
        corners.Reverse();
        return corners;
    }

    private Vector2 NearestFree(Vector2 point, Vector2 start)
    {
        if (IsFree(point))
            return point;

        (Vector2 nearest, float least) = (point, float.PositiveInfinity);
        foreach (Obstacle obstacle in _obstacles)
        {
            if (Vector2.Distance(obstacle.Center, point) - obstacle.Reach > least)
                continue;
            for (int corner = 0; corner < obstacle.CornerCount; corner++)
                Consider(obstacle.Corner(corner));
            Consider(obstacle.NearestOnRim(point, start));
        }

        return nearest;

        void Consider(Vector2 candidate)
        {
            candidate = Vector2.Clamp(candidate, _min, _max);
            float cost = Vector2.Distance(candidate, point) + TieBreak * Vector2.Distance(candidate, start);
            if (cost < least && IsFree(candidate))
            {
                nearest = candidate;
                least = cost;
            }
        }
    }

    private bool IsFree(Vector2 point)
    {
        foreach (Obstacle obstacle in _obstacles)
        {
            if (obstacle.Contains(point))
                return false;
        }

        return true;
    }

    private readonly record struct Node(Vector2 Point, float Cost, int From, bool IsClosed);
}
