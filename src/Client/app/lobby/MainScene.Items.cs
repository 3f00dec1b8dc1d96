using Arvenhold.Client.Collection;
using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Shell;

public sealed partial class MainScene
{
    private const string Tournament = "main.logic_knockoutGame.";
    private const string BattleWithoutMission = "999";

    private readonly SageBookAchieveBookCtrl _achieveBook = new();

    /// <summary>What an item does follows from its id alone.</summary>
    /// <param name="data">The item's <see cref="MainSceneItemData"/>.</param>
    public static void OnModelItemClick(object? data)
    {
        var item = (MainSceneItemData)data!;
        switch ((MainSceneItemType)item.Id)
        {
            case MainSceneItemType.XunLian or MainSceneItemType.TianTi or MainSceneItemType.Pipei or MainSceneItemType.JingJi:
                BattleModeClick(item.ItemBattleMode);
                break;
            case MainSceneItemType.JinBiaoSai:
                GetInstance()?.OnBtnClickKnockoutGame();
                break;
            case MainSceneItemType.ChengJiu:
                GetInstance()?.OnBtnClickAchieve();
                break;
            case MainSceneItemType.PaiHangBang:
                OnBtnClickRank();
                break;
            case MainSceneItemType.TuJian:
                OnBtnClickSageBook();
                break;
            case MainSceneItemType.LegendHall:
                OnBtnClickLengedHall();
                break;
            case MainSceneItemType.SageBookRecall:
                OnBtnClickSageBookRecall();
                break;
            case MainSceneItemType.GudieTrain:
                OnBtnClickGuideTrain();
                break;
        }
    }

    public void OnBtnClickKnockoutGameNext() => TestTournament("on_testNextStage", "下一阶段跳转成功！");

    public void OnBtnClickKnockoutGameReset() => TestTournament("on_testResetStage", "重置成功！");

    public void OnBtnClickKnockoutGameUseOldData() => TestTournament("on_testUseOldData", "成功设置为上赛季数据！");

    public void OnBtnClickKnockoutGameOpenRoomIn10Min() => TestTournament("on_testSetRoomOpenTime", "比赛房间将在10分粥后开启！");

    private static void OnBtnClickRank() => Scenes.Open(Scenes.PlayerRank);

    private static void OnBtnClickSageBook() => Scenes.Open(Scenes.SageBookCollection);

    private static void OnBtnClickLengedHall() => Scenes.Open(Scenes.LegendHallScene);

    private static void OnBtnClickSageBookRecall() => Scenes.Open(Scenes.SageBookRecall);

    private static void OnBtnClickGuideTrain() => Scenes.Open(Scenes.GuideTrainScene);

    private static void BattleModeClick(BattleModeInfo? battle)
    {
        if (battle is { IsUnlock: true })
            StageBattleSystem.GetInstance().EnterBattle(battle.Id, checkSpecialMode(battle.Id));
        else if (battle != null)
            AlertManager.ShowMini(battle.Name + WordGap + LangDicCommon.locked.value);
    }

    private static string WordGap => ZrLanguage.language is ZrLanguage.Language.cn or ZrLanguage.Language.tw ? "" : ": ";

    private static Dictionary<string, object?> checkSpecialMode(string battleId) =>
        battleId == BattleWithoutMission ? new() { ["missionId"] = "-1" } : [];

    private void OnBtnClickAchieve() => _achieveBook.ShowBook();

    private void OnBtnClickKnockoutGame() => RpcClient.For(this).Once().Rpc(Tournament + "on_enterSystem", null, data =>
    {
        var reply = new RecordReader(data);
        if (reply.Text("state", "0") == "0")
            AlertManager.ShowMini(LangDicKnockoutGame.enterSystemTip.Format(reply.Text("param", "")));
        else
            Scenes.Open(Scenes.KnockoutGameScene);
    }, error => AlertManager.Show(error));

    private static void TestTournament(string handler, string success) =>
        RpcClient.inst.Rpc(Tournament + handler, null, _ => AlertManager.Show(success), error => Log.Error(error));
}
