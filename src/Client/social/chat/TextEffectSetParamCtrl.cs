namespace Arvenhold.Client.Social;

/// <summary>The effects with which players decorate their names.</summary>
public static class TextEffectSetParamCtrl
{
    /// <summary>Starts the effect of that id. An unknown one leaves the text plain.</summary>
    public static void SetEffect(int id, MagicText text, Text originText)
    {
        (text.type, text.speed, text.waitSeconds) = id switch
        {
            1 => (MagicText.Type.Jump, 5f, 5f),
            2 => (MagicText.Type.Rainbow, 1f, 0.5f),
            _ => (MagicText.Type.None, text.speed, text.waitSeconds),
        };
        text.periodicType = PeriodicFunction.Type.Sawtooth;
        text.frequency = 1;
        text.jumpHeight = 30;
        text.sampleInterval = 0.3f;
        if (text.type == MagicText.Type.Rainbow)
            originText.Color = Color.FromBytes(255, 154, 25);
        text.Play();
    }
}
