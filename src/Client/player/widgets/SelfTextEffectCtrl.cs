using Arvenhold.Client.Social;

namespace Arvenhold.Client.Players;

/// <summary>Gives the text beside it the effect that the player has chosen for their name.</summary>
public sealed class SelfTextEffectCtrl : Component
{
    private Text? _originText;
    private MagicText? _textEffect;
    private Color _plainColor;

    protected override void OnEnabled()
    {
        // The effect of last time goes first: the player may have given it up since.
        _textEffect?.Stop();
        _originText?.Color = _plainColor;
        if (!Player.IsPlayerInit() || Player.ForceGetLocalPlayer().NameEffectId is not (> 0 and var effect))
            return;

        _originText ??= SceneObject.GetOrAdd<Text>();
        _plainColor = _originText.Color;
        TextEffectSetParamCtrl.SetEffect(effect, _textEffect ??= SceneObject.GetOrAdd<MagicText>(), _originText);
    }
}
