namespace Arvenhold.Client.UI;

/// <summary>Beside a text: a wave of movement or colour that runs along its characters, rests, and runs again.</summary>
public sealed class MagicText : Component, IMeshEffect
{
    private static readonly Color[] RainbowColors =
    [
        Color.Red, Color.FromBytes(255, 165, 0), Color.FromBytes(255, 235, 4), Color.Green,
        Color.FromBytes(0, 127, 255), Color.Blue, Color.FromBytes(139, 0, 255),
    ];

    public bool playOnAwake;

    /// <summary>Changing it stops the effect, until the next <see cref="Play"/>.</summary>
    public Type type = Type.Jump;

    public PeriodicFunction.Type periodicType;

    /// <summary>Units of wave time a second.</summary>
    public float speed = 5;

    /// <summary>The wave's length. 1 is once up and down, or one turn.</summary>
    public int frequency = 1;

    public float atten;

    /// <summary>The wave time between one character and the next.</summary>
    public float sampleInterval = 0.3f;

    public float waitSeconds = 5;
    public float jumpHeight = 30;

    /// <summary>What <see cref="Type.Color"/> blends to.</summary>
    public Color textColor = Color.Red;

    private Type _lastType;
    private float _time;
    private int? _vertexCount;

    public enum Type { None, Jump, Rotate, Scale, Color, Rainbow }

    public bool IsStart { get; set; }

    public void Play()
    {
        if (type == Type.Rainbow)
        {
            frequency = RainbowColors.Length + 1;
            periodicType = PeriodicFunction.Type.Linear01;
        }
        _lastType = type;
        IsStart = true;
        Redraw();
    }

    /// <summary>The characters stay as they are until the text is next built.</summary>
    public void Pause() => IsStart = false;

    public void Stop()
    {
        IsStart = false;
        _time = 0;
        _vertexCount = null;
        Redraw();
    }

    public void ModifyMesh(Span<UIVertex> vertices)
    {
        // A text of another length is shown plain once.
        bool isNewText = (_vertexCount ?? vertices.Length) != vertices.Length;
        _vertexCount = isNewText ? null : vertices.Length;
        if (isNewText || !IsStart || type == Type.None)
            return;

        for (int character = 0; character < vertices.Length / 4; character++)
            Animate(vertices.Slice(character * 4, 4), _time - sampleInterval * character);
    }

    protected override void OnEnabled()
    {
        _lastType = type;
        if (playOnAwake)
            Play();
    }

    protected override void OnUpdate()
    {
        if (IsStart && type != _lastType)
            Stop();

        // Every row of a chat has one of these, most of them with no effect.
        if (!IsStart || type == Type.None)
            return;
        _time += Clock.Delta * speed;
        Redraw();
    }

    private void Redraw() => SceneObject.Get<Graphic>()?.SetDirty();

    private void Animate(Span<UIVertex> quad, float time)
    {
        bool isLinear = periodicType == PeriodicFunction.Type.Linear01;
        float wave = Wave(time, isLinear ? frequency : 2 * frequency);
        switch (type)
        {
            case Type.Jump: Lift(quad, wave * jumpHeight); break;
            case Type.Scale: Lift(quad[..2], wave * jumpHeight); break;
            case Type.Rotate: Turn(quad, isLinear ? 0 : -Wave(time, frequency)); break;
            case Type.Color: Blend(quad, quad[0].Color, textColor, wave); break;
            case Type.Rainbow: PaintRainbow(quad, time % (waitSeconds * speed + frequency), wave); break;
        }
    }

    private float Wave(float time, int length) =>
        PeriodicFunction.Evaluate(periodicType, time, waitSeconds * speed, length, waitTimeValue: 0, atten);

    private static void Lift(Span<UIVertex> corners, float height)
    {
        foreach (ref var corner in corners)
            corner.Position += Vector3.UnitY * height;
    }

    private static void Turn(Span<UIVertex> quad, float turns)
    {
        var rotation = Matrix3x2.CreateRotation(turns * MathF.Tau, (quad[0].Position.XY + quad[2].Position.XY) / 2);
        foreach (ref var corner in quad)
            corner.Position = Vector2.Transform(corner.Position.XY, rotation).WithZ(corner.Position.Z);
    }

    private static void Blend(Span<UIVertex> quad, Color from, Color to, float share)
    {
        foreach (ref var corner in quad)
            corner.Color = Color.Lerp(from, to, share).WithAlpha(corner.Color.A);
    }

    /// <summary>From the character's own colour through the seven and back, one step in each unit of the phase.</summary>
    private void PaintRainbow(Span<UIVertex> quad, float phase, float share)
    {
        var own = quad[0].Color;
        if (phase >= 0 && phase < frequency)
            Blend(quad, ColorAt((int)phase - 1), ColorAt((int)phase), share);

        Color ColorAt(int index) => index >= 0 && index < RainbowColors.Length ? RainbowColors[index] : own;
    }
}
