/*
 * Fetches the hall from the server when the scene is opened and builds one item per legend from
 * the reply. ShowHall replaces the whole row, then highlights the remembered choice. Later clicks
 * come back from the items through RefreshSelectedLegendHallItem, which moves the highlight from
 * the old item to the new one. The chosen id lives in the game session, the items only in this
 * scene.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The Hall of Legends: a row of strong opponents, of whom the last one chosen stands out.</summary>
public sealed class LegendHallSceneCtrl : ZrBaseScene
{
    public SceneObject Container = null!;
    public Text BattleCountLabel = null!;
    public ScrollRectCtrl DragPanelCtrl = null!;

    /// <summary>
    /// The items now on screen by legend id. ShowHall empties it together with the container, so no
    /// lookup reaches a removed item.
    /// </summary>
    private readonly Dictionary<string, LegendHallItemCtrl> _legendInfoDic = [];
    private string _helpInfo = "";

    /// <summary>It outlasts the screen, so that the player finds the same legend after a battle.</summary>
    private static string ChosenId
    {
        get => GameSession.Single<Choice>().Id;
        set => GameSession.Single<Choice>().Id = value;
    }

    public override void OnSceneForwarded() =>
        RpcClient.For(this).Newest().Rpc("main.logic_legendHall.on_getLegendHallInfo", null, ShowHall, AlertManager.ShowMini);

    public void OnClickHelpBtn() => DialogManager.ShowStoryBox(_helpInfo, LangDicLegendHall.legendHelpInfo.value);

    public void RefreshSelectedLegendHallItem(string selectedId, bool isUnlocked)
    {
        if (selectedId == "" || selectedId == ChosenId || !isUnlocked)
            return;
        // The old item must be found before the next line overwrites ChosenId. An id without an
        // item is passed over in both lines.
        _legendInfoDic.GetValueOrDefault(ChosenId)?.SetSelectedEff(false);
        _legendInfoDic.GetValueOrDefault(ChosenId = selectedId)?.SetSelectedEff(true);
    }

    private void ShowHall(object? reply)
    {
        var hall = new RecordReader(reply);
        int freeBattles = hall.Int("legendHallBattleCount", 0);
        _helpInfo = hall.Text("legendHallHelpInfo", "");
        BattleCountLabel.SetText(LangDicLegendHall.freeBattleCount.Format(freeBattles));

        var legends = RecordList.Read(hall["legendInfos"], "legend", record => new LegendHallData(record.WithoutNulls()));
        _legendInfoDic.Clear();
        LogicUtils.ClearAllOldContents(Container.Transform, clearImmedatia: true);
        foreach (var legend in legends)
            _legendInfoDic[legend.Id] = LegendHallItemCtrl.Show(Container, legend, freeBattles, this);
        DragPanelCtrl.SetConnectSizeDelta();

        // Only a player without a choice gets the first legend, even a locked one; SetSelectedEff
        // then shows no highlight until an unlocked legend is clicked.
        if (ChosenId == "" && legends is [var first, ..])
            ChosenId = first.Id;
        _legendInfoDic.GetValueOrDefault(ChosenId)?.SetSelectedEff(true);
    }

    private sealed class Choice
    {
        public string Id { get; set; } = "";
    }
}
