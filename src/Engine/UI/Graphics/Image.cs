namespace Arvenhold.Engine;

/// <summary>A sprite, or without one a plain colour.</summary>
public class Image : Graphic
{
    public Sprite? Sprite
    {
        get;
        set
        {
            value?.LoadAhead();
            Change(ref field, value);
        }
    }

    /// <summary>Keeps the borders of a sprite that has some unstretched. On unless switched off.</summary>
    public bool Sliced { get; set => Change(ref field, value); } = true;

    /// <summary>Fits the sprite into the rectangle without distorting it.</summary>
    public bool KeepAspect { get; set => Change(ref field, value); }

    public ImageFill Fill { get; set => Change(ref field, value); }

    /// <summary>The share that is drawn when there is a <see cref="Fill"/>, 0 to 1.</summary>
    public float FillAmount { get; set => Change(ref field, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>Fills from the right, from the top, or against the clock.</summary>
    public bool FillReverse { get; set => Change(ref field, value); }

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null)
            Rect.SizeDelta += Sprite.Size - Rect.Size;
    }

    internal override void LetGo()
    {
        base.LetGo();
        Sprite = null;
    }

    protected override void FillMesh(UIMesh mesh, Rect area)
    {
        var sprite = Sprite.OrNull();
        if (area.Width <= 0 || area.Height <= 0 || (Fill != ImageFill.None && FillAmount == 0))
            return;
        if (KeepAspect && sprite != null)
            area = RectTools.FitInto(area, sprite.Size);

        if (Fill == ImageFill.Ring && FillAmount < 1)
        {
            AddSectors(mesh, area, sprite);
        }
        else if (Sliced && sprite != null && sprite.Border != Vector4.Zero)
        {
            AddSlices(mesh, FilledPart(area), sprite);
        }
        else
        {
            mesh.AddQuad(area, Color, sprite?.Texture, sprite?.Uv ?? default);
            if (Fill != ImageFill.None)
                mesh.Crop(FilledPart(area));
        }
    }

    private Rect FilledPart(Rect area)
    {
        if (Fill is ImageFill.None or ImageFill.Ring)
            return area;

        var missing = area.Size * (1 - FillAmount) * (Fill == ImageFill.Horizontal ? Vector2.UnitX : Vector2.UnitY);
        return new Rect(FillReverse ? area.Min + missing : area.Min, area.Size - missing);
    }

    private void AddSlices(UIMesh mesh, Rect area, Sprite sprite)
    {
        var (low, high) = (new Vector2(sprite.Border.X, sprite.Border.Y), new Vector2(sprite.Border.Z, sprite.Border.W));

        // Borders that do not fit shrink alike on both axes, so that round corners stay round.
        var room = area.Size / Vector2.Max(low + high, new Vector2(1e-3f));
        float shrink = Math.Min(1, Fill == ImageFill.None ? Math.Min(room.X, room.Y) : 1);
        var scale = Vector2.Min(room, new Vector2(shrink));
        var (uv, uvPerUnit) = (sprite.Uv, sprite.Uv.Size / sprite.Size);
        ReadOnlySpan<Vector2> lines = [area.Min, area.Min + low * scale, area.Max - high * scale, area.Max];
        ReadOnlySpan<Vector2> uvLines = [uv.Min, uv.Min + low * uvPerUnit, uv.Max - high * uvPerUnit, uv.Max];
        for (int cell = 0; cell < 9; cell++)
        {
            var slice = Cell(lines, cell % 3, cell / 3);
            if (slice.Width > 0 && slice.Height > 0)
                mesh.AddQuad(slice, Color, sprite.Texture, Cell(uvLines, cell % 3, cell / 3));
        }
    }

    private static Rect Cell(ReadOnlySpan<Vector2> lines, int column, int row) =>
        Engine.Rect.FromMinMax(new Vector2(lines[column].X, lines[row].Y), new Vector2(lines[column + 1].X, lines[row + 1].Y));

    /// <summary>One triangle for each eighth of a turn, from the top.</summary>
    private void AddSectors(UIMesh mesh, Rect area, Sprite? sprite)
    {
        for (float turn = 0; turn < FillAmount; turn += 0.125f)
        {
            var end = EdgeAt(area, Math.Min(turn + 0.125f, FillAmount));
            mesh.AddCutOut([area.Center, EdgeAt(area, turn), end, end], area, Color, sprite?.Texture, sprite?.Uv ?? default);
        }
    }

    private Vector2 EdgeAt(Rect area, float turn)
    {
        var (x, y) = MathF.SinCos(MathF.Tau * (FillReverse ? -turn : turn));
        return area.Center + new Vector2(x, y) / Math.Max(Math.Abs(x), Math.Abs(y)) * area.Size / 2;
    }
}

/// <summary>A bar fills from the left or the bottom, a ring clockwise from the top.</summary>
public enum ImageFill { None, Horizontal, Vertical, Ring }
