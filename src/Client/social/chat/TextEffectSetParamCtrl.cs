/*
 * Configures a MagicText for a name effect chosen by number. SetEffect picks one of the setups,
 * each of which sets the type and the values it needs, and then starts the text.
 */
namespace Arvenhold.Client.Social;

/// <summary>The effects with which players decorate their names.</summary>
public static class TextEffectSetParamCtrl
{
    /// <summary>Starts the effect of that id. An unknown one leaves the text plain.</summary>
    public static void SetEffect(int id, MagicText text, Text originText)
    {
        switch (id)
        {
            case 1: SetEffect1Param(text); break;
            case 2: SetEffect2Param(text, originText); break;
            default: SetEffect0Param(text); break;
        }
        // Comes after the setup, so that the effect starts with its own type and timing.
        text.Play();
    }

    public static void SetEffect0Param(MagicText text) => text.type = MagicText.Type.None;

    public static void SetEffect1Param(MagicText text)
    {
        text.type = MagicText.Type.Jump;
        text.periodicType = PeriodicFunction.Type.Sawtooth;
        text.frequency = 1;
        text.jumpHeight = 30;
        text.speed = 5;
        text.sampleInterval = 0.3f;
        text.waitSeconds = 5;
    }

    /// <summary>
    /// The only setup that also touches the original text, giving it a fixed colour.
    /// </summary>
    public static void SetEffect2Param(MagicText text, Text originText)
    {
        text.type = MagicText.Type.Rainbow;
        text.speed = 1;
        text.sampleInterval = 0.3f;
        text.waitSeconds = 0.5f;
        originText.Color = Color.FromBytes(255, 154, 25);
    }
}
