/*
 * Requests the crystal and tower values of a player's default deck and writes them into the text
 * fields once the reply arrives. InitProperty only sends the request, so the fields keep their
 * earlier text until Show runs.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Corps;

/// <summary>
/// A page of a player's information: the crystal and the tower of that player's selected deck. For scripts only.
/// </summary>
public sealed class PropertyPageCtrl : Component
{
    public const string TemplatePath = "BuildOut/SceneTemplates/PlayerInfo/PropertyPage";

    public Text crastalHP = null!, crastalRange = null!, crastalAtkSpeed = null!, crastalAtk = null!;
    public Text towerHP = null!, towerRange = null!, towerAtkSpeed = null!, towerAtk = null!;

    public void InitProperty(PlayerModel playerModel) => RpcClient.For(this).Newest().Rpc(
        "main.logic_player_information.on_getTowerProperty",
        new MessageMap { ["playerId"] = playerModel.PlayerID, ["corpsId"] = playerModel.DefaultCorpsID },
        reply => Show(new RecordReader(reply)), AlertManager.ShowMini);

    private void Show(RecordReader values)
    {
        // An empty reply leaves the texts as they were.
        if (values.Map.Count == 0)
        {
            Log.Info("没有获取到数据");
            return;
        }

        crastalHP.SetText(values.Text("crystalHp"));
        crastalRange.SetText(values.Text("crystalRange"));
        crastalAtk.SetText(values.Text("crystalAtk"));
        crastalAtkSpeed.SetText(CorpsModel.CostText(values.Float("crystalAtkSpeed")));
        towerHP.SetText(values.Text("towerHp"));
        towerRange.SetText(values.Text("towerRange"));
        towerAtk.SetText(values.Text("towerAtk"));
        // The tower's value is inverted, while the crystal's is shown as received: 0.5 becomes 2.
        // Zero or less gives 0, which avoids dividing by zero.
        towerAtkSpeed.SetText(CorpsModel.CostText(values.Float("towerAtkSpeed") is > 0 and var speed ? 1 / speed : 0));
    }
}
