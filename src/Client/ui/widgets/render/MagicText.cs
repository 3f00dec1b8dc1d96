namespace Arvenhold.Client.UI;

/// <summary>Beside a text: a wave of hops or colours that runs along its characters, rests, and runs again.</summary>
public sealed class MagicText : Component, IMeshEffect
{
    private const float HopLength = 2;

    private static readonly Color[] RainbowColors =
    [
        Color.Red, Color.FromBytes(255, 165, 0), Color.FromBytes(255, 235, 4), Color.Green,
        Color.FromBytes(0, 127, 255), Color.Blue, Color.FromBytes(139, 0, 255),
    ];

    public Type type = Type.Jump;

    /// <summary>Units of wave time a second. A hop takes two, each colour of the rainbow one.</summary>
    public float speed = 5;

    /// <summary>The wave time between one character and the next.</summary>
    public float sampleInterval = 0.3f;

    public float waitSeconds = 5;
    public float jumpHeight = 30;

    private float _time;

    public enum Type { None = 0, Jump = 1, Rainbow = 5 }

    public bool IsStart { get; private set; }

    public void Play() => IsStart = true;

    public void ModifyMesh(Span<UIVertex> vertices)
    {
        float period = (type == Type.Jump ? HopLength : RainbowColors.Length + 1) + waitSeconds * speed;
        for (int i = 0; IsStart && i < vertices.Length; i++)
        {
            float phase = (_time - sampleInterval * (i / 4)) % period;
            if (type == Type.Jump)
                vertices[i].Position += Vector3.UnitY * Math.Max(0, 1 - Math.Abs(phase - HopLength / 2)) * jumpHeight;
            else if (type == Type.Rainbow)
                vertices[i].Color = RainbowAt(phase, vertices[i].Color);
        }
    }

    protected override void OnUpdate()
    {
        if (!IsStart)
            return;
        _time += Clock.Delta * speed;
        SceneObject.Get<Graphic>()?.SetDirty();
    }

    /// <summary>From the character's own colour through the seven and back.</summary>
    private static Color RainbowAt(float phase, Color own)
    {
        int next = (int)MathF.Floor(phase);
        return Color.Lerp(ColorAt(next - 1), ColorAt(next), phase - next);

        Color ColorAt(int index) => index >= 0 && index < RainbowColors.Length ? RainbowColors[index] : own;
    }
}
