namespace Arvenhold.Engine;

/// <summary>
/// A* over the corners of obstacles. From each corner it looks straight at the goal, and considers only the corners of
/// what is in the way, and of what is in the way of those: the cost follows the detour, not the size of the crowd.
/// </summary>
internal sealed class PathSearch
{
    private const int StartNode = -1;
    private const int NodesPerObstacle = 8;

    /// <summary>Among free points equally near to a blocked end, the one nearer to the start wins.</summary>
    private const float TieBreak = 0.001f;

    private readonly Dictionary<int, Node> _nodes = [];
    private readonly PriorityQueue<int, float> _open = new();
    private readonly List<int> _inTheWay = [];
    private Obstacles _obstacles = new();
    private Vector2 _min;
    private Vector2 _max;
    private Vector2 _goal;
    private int _mostCorners;

    /// <summary>At least 2 corners: from the start to the free point nearest to the end, or as near as one gets.</summary>
    /// <param name="min">The least corner of the walkable ground.</param>
    /// <param name="max">Its greatest corner.</param>
    /// <param name="obstacles">Those in which the start lies are shrunk or left out.</param>
    /// <param name="start">Where to begin.</param>
    /// <param name="end">Where to go.</param>
    /// <param name="mostCorners">How many corners it looks from before it makes do with the nearest that it has found.</param>
    public List<Vector2> Find(Vector2 min, Vector2 max, Obstacles obstacles, Vector2 start, Vector2 end, int mostCorners)
    {
        _min = min;
        _max = max;
        _obstacles = obstacles;
        _mostCorners = mostCorners;
        _goal = NearestFree(Vector2.Clamp(end, min, max), start);
        bool isInside = _obstacles.Spare(start);
        if (TrySearch(start, out int last) || !isInside)
            return Corners(last);

        // Wedged between obstacles that all cover the start: better to walk through those than to stay for ever.
        _obstacles.LeaveOutSpared();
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
        int left = _mostCorners;
        while (left > 0 && _open.TryDequeue(out int id, out _))
        {
            Node node = _nodes[id];
            if (node.IsClosed)
                continue;

            _nodes[id] = node with { IsClosed = true };
            left--;
            var (blocker, share) = _obstacles.FirstBetween(node.Point, _goal);
            float gap = Vector2.Distance(node.Point, _goal) * (1 - share) + node.Cost * TieBreak;
            if (blocker == Obstacles.None || gap < leastGap)
            {
                last = id;
                leastGap = gap;
            }

            if (blocker == Obstacles.None)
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
                int other = _obstacles.FirstBetween(node.Point, point).Index;
                if (other == Obstacles.None)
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

    private List<Vector2> Corners(int last)
    {
        Vector2 lastPoint = _nodes[last].Point;
        var (blocker, share) = _obstacles.FirstBetween(lastPoint, _goal);
        List<Vector2> corners = [blocker == Obstacles.None ? _goal : Vector2.Lerp(lastPoint, _goal, share * 0.99f)];
        for (int id = last; id != StartNode; id = _nodes[id].From)
            corners.Add(_nodes[id].Point);

        corners.Add(_nodes[StartNode].Point);
        corners.Reverse();
        return corners;
    }

    private Vector2 NearestFree(Vector2 point, Vector2 start)
    {
        if (_obstacles.IsFree(point))
            return point;

        (Vector2 nearest, float least) = (point, float.PositiveInfinity);
        for (int i = 0; i < _obstacles.Count; i++)
        {
            Obstacle obstacle = _obstacles[i];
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
            if (cost < least && _obstacles.IsFree(candidate))
            {
                nearest = candidate;
                least = cost;
            }
        }
    }

    private readonly record struct Node(Vector2 Point, float Cost, int From, bool IsClosed);
}
