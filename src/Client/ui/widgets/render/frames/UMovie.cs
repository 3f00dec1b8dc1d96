namespace Arvenhold.Client.UI;

/// <summary>Shows sprites one after another, each at its own size, without end. For scripts only.</summary>
public sealed class UMovie : Component
{
    public Sprite[] m_sprites = [];

    /// <summary>Seconds for each sprite.</summary>
    public float m_sep = 0.05f;

    /// <summary>None means the image beside it.</summary>
    public Image? m_Image;

    public int m_curFrame;

    private float m_delta;

    public int FrameCount => m_sprites.Length;

    protected override void OnStart()
    {
        m_Image ??= SceneObject.Get<Image>();
        Show(m_curFrame);
    }

    protected override void OnUpdate()
    {
        m_delta += Clock.Delta;
        if (m_delta <= m_sep)
            return;
        m_delta = 0;
        Show(m_curFrame + 1);
    }

    private void Show(int frame)
    {
        m_curFrame = frame < FrameCount ? frame : 0;
        if (m_Image == null || FrameCount == 0)
            return;
        m_Image.Sprite = m_sprites[m_curFrame];
        m_Image.SetNativeSize();
    }
}
