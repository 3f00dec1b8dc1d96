using Arvenhold.Client.Players;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.UI;

/// <summary>Gives the text beside it the effect that the player has chosen for their name.</summary>
public sealed class SelfTextEffectCtrl : Component
{
    protected override void OnEnabled()
    {
        if (Player.IsPlayerInit() && Player.ForceGetLocalPlayer().NameEffectId is > 0 and var effect)
            TextEffectSetParamCtrl.SetEffect(effect, SceneObject.GetOrAdd<MagicText>(), SceneObject.GetOrAdd<Text>());
    }
}
