namespace Arvenhold.LocalServer;

/// <summary>The phrases and faces that players may send each other in a battle, from "content/battle/chat.json".</summary>
[Module("main.logic_battle_chat")]
public sealed class BattleChatModule
{
    private readonly Node _presets = Content.Load("battle/chat.json");

    [Route("on_getBattleChatInfo")]
    public object? Presets(Call call) => _presets.ToMessage(call.Language);
}
