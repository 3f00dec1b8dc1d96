/*
 * Leads from a stage battle's id to the screen that prepares it. EnterBattle has
 * GetStageBattleDataById find the record in DicStageBattleInfo or fetch it; SceneDataOf then packs
 * the screen's data, and Route picks the screen by the record's EnemyType.
 * StageBattleInfoSceneCtrl looks the record up again in the same dictionary, so it has to be there
 * before that dialog is initialised. GetMainSceneBattleData fills the dictionary for several ids
 * with one request, while GetCardModelByStageBattleId leaves it untouched.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>Keeps the records of stage battles and deck rules, and is the one way into every stage battle.</summary>
public sealed class StageBattleSystem
{
    private const string GetById = "main.logic_stage_battle.on_getStageBattleById";
    private const string RecordName = "stage battle";

    /// <summary>
    /// StageBattleInfoSceneCtrl.ReadSceneData looks these up by the same spelling. SceneDataOf
    /// drops a key that is not listed, so a new one has to be added in both places.
    /// </summary>
    private static readonly string[] KeysPassedOn =
    [
        "stageBattleEntrance", "missionId", "awardList", "battleOutPutResDataForShow", "battleLimitCount", "costCoinCount",
        "isUnlocked", "unlockTip", "sageBookCtrl", "startBattleCallBack", "cancelBattleCallBack", "robberStageBattleId",
    ];

    public delegate void cbGetCardSuccess(List<CardBaseModel> cards);

    /// <summary>By id. A record is never replaced before the logout.</summary>
    public readonly Dictionary<string, StageBattleData> DicStageBattleInfo = [];

    public readonly Dictionary<string, CorpsRuleData> DicCorpsRuleData = [];

    public static StageBattleSystem GetInstance() => GameSession.Single<StageBattleSystem>();

    /// <summary>
    /// The first rule under an id stays; a later one with the same id is ignored.
    /// </summary>
    public void AddCorpsRuleDataToDic(CorpsRuleData corpsRule) => DicCorpsRuleData.TryAdd(corpsRule.Id, corpsRule);

    public void GetMainSceneBattleData(IEnumerable<string> idList) => RpcClient.inst.Fetch(
        "main.logic_stage_battle.on_getMainSceneBattleInfo",
        new MessageMap { ["mainSceneBattleId"] = idList.ToList<object?>() },
        reply =>
        {
            if (reply == null)
                Log.Error("主界面战斗模式的数据没找到!");
            // TryAdd keeps a record that is already there, so whoever holds it goes on sharing it
            // with the dictionary.
            foreach (var battle in RecordList.Read(reply, RecordName, StageBattleData.Read))
                DicStageBattleInfo.TryAdd(battle.Id, battle);
        },
        AlertManager.ShowMini);

    /// <summary>Makes sure that the record is in <see cref="DicStageBattleInfo"/>. Exactly one of the callbacks runs.</summary>
    public void GetStageBattleDataById(string? stageBattleId, ZrCallBackVoid? callbackS, ZrCallBackVoid? callbackF)
    {
        if (string.IsNullOrEmpty(stageBattleId))
        {
            Log.Error("stageBattleId为空！");
            callbackF?.Invoke();
        }
        else if (DicStageBattleInfo.ContainsKey(stageBattleId))
        {
            // A known record needs no request: the callback runs before this method returns.
            callbackS?.Invoke();
        }
        else
        {
            RpcClient.inst.Fetch(GetById, new MessageMap { ["stageBattleId"] = stageBattleId },
                reply => (Keep(stageBattleId, reply) ? callbackS : callbackF)?.Invoke(),
                error =>
                {
                    AlertManager.ShowMini(error);
                    callbackF?.Invoke();
                });
        }
    }

    /// <summary>For scripts only: from a server that answers with the battle's cards.</summary>
    public void GetCardModelByStageBattleId(string stageBattleId, cbGetCardSuccess? cbSuccess, ZrCallBackString? cbError)
    {
        RpcClient.inst.Rpc(GetById, new MessageMap { ["stageBattleId"] = stageBattleId }, reply =>
        {
            // An empty list counts as a failure, just like a reply of another type. A flaw found
            // while the cards are processed goes to cbError alone, without the log entry that Fail
            // writes.
            if (reply is List<object?> { Count: > 0 } cards)
                CardDataManager.ProcessCardListFromRst(cards, hasSkill: false, isSimple: true,
                    (models, _, _) => cbSuccess?.Invoke(models), flaw => cbError?.Invoke(flaw));
            else
                Fail("GetCardModelByStageBattleId no Data!");
        }, Fail);

        void Fail(string error)
        {
            Log.Error(error);
            cbError?.Invoke(error);
        }
    }

    /// <summary>Opens the screen that prepares the battle.</summary>
    /// <param name="stageBattleId">The battle.</param>
    /// <param name="paramDic">What a story battle's screen is to show; the lobby's modes take none of it.</param>
    public void EnterBattle(string? stageBattleId, IReadOnlyDictionary<string, object?>? paramDic)
    {
        string loading = AlertManager.ShowLoading();
        // Both outcomes take the loading box away. The success callback runs only once the id is a
        // key of DicStageBattleInfo, which is why the lookup there needs no check of its own.
        GetStageBattleDataById(stageBattleId, () =>
        {
            AlertManager.HideLoading(loading);
            var enemy = DicStageBattleInfo[stageBattleId!].EnemyType;
            Route(enemy, SceneDataOf(stageBattleId!, enemy, paramDic));
        }, () => AlertManager.HideLoading(loading));
    }

    public static void GotoStageBattleScene(Dictionary<string, object?> dicScene) =>
        StageBattleInfoSceneCtrl.GetStageBattleInfoScene().Init(dicScene);

    public static void GotoLegendHall2V1BattleScene(Dictionary<string, object?> dicScene) =>
        LegendHall2V1BattleInfoSceneCtrl.GetLegendHall2V1BattleInfoScene().Init(dicScene);

    /// <summary>
    /// Stores the record under the id that was asked for, not under the one it carries, because
    /// callers look it up by the former. The result tells whether the id is known now, not whether
    /// this reply was good: an empty reply still succeeds if another request stored the record
    /// meanwhile.
    /// </summary>
    private bool Keep(string stageBattleId, object? reply)
    {
        if (reply == null)
            Log.Error($"没找到Id为{stageBattleId}的关卡战斗数据!");
        else if (RecordList.ReadOne(reply, RecordName, StageBattleData.Read) is { } battle)
            DicStageBattleInfo.TryAdd(stageBattleId, battle);
        return DicStageBattleInfo.ContainsKey(stageBattleId);
    }

    private static Dictionary<string, object?> SceneDataOf(
        string id, EnemyType enemy, IReadOnlyDictionary<string, object?>? given)
    {
        // Only keys that the caller gave are copied, so an absent key stays absent. That matters
        // for "missionId", whose absence ReadSceneData reports as a configuration error, whereas a
        // null value passes.
        var sceneData = given != null && enemy is EnemyType.Stage or EnemyType.FB2V1 or EnemyType.GuideTrain
            ? KeysPassedOn.Where(given.ContainsKey).ToDictionary(key => key, key => given[key])
            : [];
        sceneData["mode"] = (int)enemy;
        sceneData["to"] = "match";
        sceneData["stagebattleid"] = id;
        return sceneData;
    }

    /// <summary>
    /// The loading box is already gone when this runs. The numbers come from the server's record,
    /// so a value without a case, such as ManyToMany or Vs, only leaves a log entry and opens
    /// nothing.
    /// </summary>
    private static void Route(EnemyType enemy, Dictionary<string, object?> sceneData)
    {
        switch (enemy)
        {
            case EnemyType.Robit or EnemyType.Peipi or EnemyType.NewMode:
                Scenes.Open(Scenes.CorpsNewScene, sceneData);
                break;
            case EnemyType.OneVsOne:
                Scenes.Open(Scenes.PVPScene, sceneData);
                break;
            case EnemyType.Construct:
                Scenes.Open(Scenes.ConstructionMatchScene, sceneData);
                break;
            case EnemyType.GuideTrain:
                Scenes.Open(Scenes.GuideTrainScene, sceneData);
                break;
            case EnemyType.Stage:
                GotoStageBattleScene(sceneData);
                break;
            case EnemyType.FB2V1:
                GotoLegendHall2V1BattleScene(sceneData);
                break;
            default:
                Log.Error("未设置跳转场景");
                break;
        }
    }
}
