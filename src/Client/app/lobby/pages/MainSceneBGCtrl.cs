namespace Arvenhold.Client.Shell;

/// <summary>
/// A page's background in three layers, of which the nearer travel farther. A direction is -1 for left and 1 for right.
/// </summary>
public sealed class MainSceneBGCtrl : Component
{
    /// <summary>How far a layer travels, as a share of the way of the one before it.</summary>
    private const float Parallax = 0.2f;

    private const float SwipeShare = 0.3f;

    public UIRect? BG_Far, BG_Mid, BG_Near;

    private readonly List<Tween> _tweenerList = [];
    private readonly List<Layer> _layers = [];
    private float _nearMoveDis;

    public float AnimationTime { get; set; } = 1;

    /// <summary>Works out how far each layer can travel without baring the canvas's edge.</summary>
    public void Init()
    {
        var canvas = ZrBaseApp.inst!.canvasSize;
        if (BG_Near != null)
        {
            _nearMoveDis = Math.Abs(BG_Near.Transform.LocalPosition.X - (BG_Near.Size.X - canvas.X) / 2);
            BG_Near.Transform.LocalPosition = new Vector3(0, (BG_Near.Size.Y - canvas.Y) / 2, 0);
        }
        float midMoveDis = TravelOf(BG_Mid, _nearMoveDis * Parallax, canvas.X);
        float farMoveDis = TravelOf(BG_Far, midMoveDis * Parallax, canvas.X);

        _layers.Clear();
        AddLayer(BG_Near, _nearMoveDis, 1);
        AddLayer(BG_Mid, midMoveDis, Parallax);
        AddLayer(BG_Far, farMoveDis, Parallax * Parallax);
    }

    /// <summary>Follows a swipe for a part of the near layer's way.</summary>
    public void DeltaMove(float delta)
    {
        if (BG_Near == null || Math.Abs(BG_Near.Transform.LocalPosition.X + delta) > _nearMoveDis * SwipeShare)
            return;
        ClearAnimation();
        foreach (var layer in _layers)
            layer.X += delta * layer.Speed;
    }

    public void ShowOutAnimation(int direction) => Slide(layer => layer.Travel * direction - layer.X);

    public void ShowInAnimation(int direction)
    {
        PlaceAside(direction);
        SlideHome();
    }

    /// <summary>Puts the layers where the way in begins.</summary>
    public void PlaceAside(int direction) => _layers.ForEach(layer => layer.X = layer.Travel * direction);

    public void SlideHome() => Slide(_ => 0);

    public void RevertBGPos()
    {
        ClearAnimation();
        PlaceAside(0);
    }

    public void ClearAnimation()
    {
        _tweenerList.ForEach(tween => tween.Kill());
        _tweenerList.Clear();
    }

    private static float TravelOf(UIRect? layer, float wanted, float canvasWidth)
    {
        if (layer == null)
            return 0;
        float spare = layer.Size.X - canvasWidth;
        return Math.Abs(layer.Transform.LocalPosition.X - (spare < 2 * wanted ? spare : wanted));
    }

    private void AddLayer(UIRect? rect, float travel, float speed)
    {
        if (rect != null && travel > 0)
            _layers.Add(new Layer(rect.Transform, travel, speed));
    }

    private void Slide(Func<Layer, float> end)
    {
        ClearAnimation();
        foreach (var layer in _layers)
            _tweenerList.Add(layer.Transform.TweenLocalPosition(Axis.X, end(layer), AnimationTime).WithEase(Ease.OutCubic));
    }

    private sealed record Layer(Transform Transform, float Travel, float Speed)
    {
        public float X
        {
            get => Transform.LocalPosition.X;
            set => Transform.LocalPosition = Transform.LocalPosition with { X = value };
        }
    }
}
