namespace Arvenhold.Engine;

/// <summary>A texture, or without one a plain colour.</summary>
public class RawImage : Graphic
{
    private const int CornerSteps = 10;

    public Texture? Texture
    {
        get;
        set
        {
            value?.LoadAhead();
            Change(ref field, value);
        }
    }

    /// <summary>The part of the texture that is shown, from its bottom left.</summary>
    public Rect Uv { get; set => Change(ref field, value); } = new(0, 0, 1, 1);

    public PictureFit Fit { get; set => Change(ref field, value); }

    /// <summary>How much of the picture is shown, from its bottom up. Goes with no rounded corners.</summary>
    public float FillAmount { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>Rounds the corners off; half the size or more gives a round portrait.</summary>
    public float CornerRadius { get; set => Change(ref field, value); }

    /// <summary>Gives the rectangle the size in pixels of what is shown.</summary>
    public void SetNativeSize()
    {
        if (Texture != null)
            Rect.SizeDelta += Texture.Size * Vector2.Abs(Uv.Size) - Rect.Size;
    }

    internal override void LetGo()
    {
        base.LetGo();
        Texture = null;
    }

    protected override void FillMesh(UIMesh mesh, Rect area)
    {
        var (texture, uv) = (Texture.OrNull(), Uv);
        if (area.Width <= 0 || area.Height <= 0)
            return;

        if (texture != null && Fit == PictureFit.Contain)
        {
            area = RectTools.FitInto(area, texture.Size * Vector2.Abs(uv.Size));
        }
        else if (texture != null && Fit == PictureFit.Cover)
        {
            var share = area.Size / (texture.Size * Vector2.Abs(uv.Size));
            var half = uv.Size * share / Math.Max(share.X, share.Y) / 2;
            uv = Engine.Rect.FromMinMax(uv.Center - half, uv.Center + half);
        }

        if (FillAmount < 1)
        {
            area = area with { Height = area.Height * FillAmount };
            uv = uv with { Height = uv.Height * FillAmount };
        }

        if (CornerRadius > 0)
            AddRounded(mesh, area, texture, uv);
        else
            mesh.AddQuad(area, Color, texture, uv);
    }

    /// <summary>Level strips from bottom to top, narrower where the corners are.</summary>
    private void AddRounded(UIMesh mesh, Rect area, Texture? texture, Rect uv)
    {
        float radius = Math.Min(CornerRadius, Math.Min(area.Width, area.Height) / 2);
        float mirror = area.Min.X + area.Max.X;
        var lower = RightEdge(area, radius, 0);
        for (int step = 1; step <= 2 * CornerSteps + 1; step++)
        {
            var upper = RightEdge(area, radius, step);
            var (upperLeft, lowerLeft) = (upper with { X = mirror - upper.X }, lower with { X = mirror - lower.X });
            mesh.AddCutOut([upperLeft, upper, lower, lowerLeft], area, Color, texture, uv);
            lower = upper;
        }
    }

    private static Vector2 RightEdge(Rect area, float radius, int step)
    {
        bool isUpper = step > CornerSteps;
        var (sin, cos) = MathF.SinCos(MathF.PI / 2 * (isUpper ? step - 1 : step) / CornerSteps);
        var centre = new Vector2(area.Max.X - radius, isUpper ? area.Max.Y - radius : area.Min.Y + radius);
        return centre + new Vector2(sin, -cos) * radius;
    }
}

public enum PictureFit
{
    Stretch,

    /// <summary>The whole picture, undistorted, with room left over on two sides.</summary>
    Contain,

    /// <summary>The whole rectangle, undistorted, with two sides of the picture cut off.</summary>
    Cover,
}
