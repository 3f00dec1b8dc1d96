namespace ZrAutoStat;

/// <summary>The most that showing a template has added to a frame's counters. For scripts only.</summary>
public sealed class VertsTrisStatData
{
    public Template? template;
    public int drawCalls;
    public int triangles;
    public int vertices;

    private int _beginDrawCalls, _beginTris, _beginVerts;

    public void BeginSample(int dc, int tris, int verts)
    {
        _beginDrawCalls = dc;
        _beginTris = tris;
        _beginVerts = verts;
    }

    public void AddSample(int dc, int tris, int verts)
    {
        drawCalls = Math.Max(drawCalls, dc - _beginDrawCalls);
        triangles = Math.Max(triangles, tris - _beginTris);
        vertices = Math.Max(vertices, verts - _beginVerts);
    }
}
