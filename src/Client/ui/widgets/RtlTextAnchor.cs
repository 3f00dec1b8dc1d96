namespace Arvenhold.Client.UI;

/// <summary>Beside a label: Persian and Arabic texts are wrapped to the label's width and get this alignment.</summary>
public sealed class RtlTextAnchor : Component
{
    public Alignment ArabicTextAnchor = Alignment.Right;
}
