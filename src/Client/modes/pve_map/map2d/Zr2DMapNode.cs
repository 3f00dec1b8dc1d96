namespace Arvenhold.Client.Modes;

/// <summary>A thing on a layer of the map, which is switched off while it is out of sight.</summary>
public class Zr2DMapNode : UIComponent
{
    private bool _visible, _applied = true;

    /// <summary>For scripts only. None until it is looked for.</summary>
    public Zr2DMapLayer? mapLayer { get; private set; }

    public Rect worldRect => Zr2DMapUtils.GetWorldRect(Rect);

    /// <summary>For scripts only.</summary>
    public void RetriveLayer() => mapLayer = SceneObject.GetInParents<Zr2DMapLayer>();

    /// <summary>Several areas may speak of one node in a frame; it is enough that one of them sees it.</summary>
    public void MarkVisibility(bool isVisible)
    {
        _applied = false;
        _visible |= isVisible;
    }

    public bool IsMarkedVisible() => !_applied && _visible;

    public void ApplyCulling()
    {
        if (_applied)
            return;
        SceneObject.Active = _visible;
        _applied = true;
        _visible = false;
    }
}

public sealed class Zr2DMapParallaxNode : Zr2DMapNode
{
    /// <summary>Its share of the layer's extra way.</summary>
    public float parallax = 1;
}
