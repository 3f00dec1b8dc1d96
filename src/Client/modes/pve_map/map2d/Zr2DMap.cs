namespace Arvenhold.Client.Modes;

/// <summary>From the lowest to the highest; also the name of a layer's template.</summary>
public enum Zr2DMapLayerLevel { Ground, Surface, Artifact, Sky }

/// <summary>The root of a large map that is drawn with controls, in up to four layers.</summary>
public sealed class Zr2DMap : UIComponent
{
    private Zr2DMapLayer?[]? _layers;

    public Zr2DMapLayer? GetLayer(Zr2DMapLayerLevel level) =>
        Enum.IsDefined(level) ? (_layers ?? RetriveLayers())[(int)level] : null;

    /// <returns>A slot for each level.</returns>
    public Zr2DMapLayer?[] RetriveLayers()
    {
        _layers = new Zr2DMapLayer?[Enum.GetValues<Zr2DMapLayerLevel>().Length];
        foreach (var layer in SceneObject.GetAllInChildren<Zr2DMapLayer>(includeInactive: true))
        {
            _layers[(int)layer.layerLevel] = layer;
            layer.RetriveNodes();
        }
        return _layers;
    }
}
