/*
 * Carries the players of a battle from their raw entries to their places on the field.
 * CreatePlayerModels fills _dicPlayerModels before the scene loads; CreatePlayers then gives each
 * model's own scene object its controllers and enters them in _allPlayerCtrls under the same pid;
 * ClearBattlePlayer ends it all. Malformed entries surface as a FormatException in the first step,
 * while the second returns its errors as text.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

public sealed partial class BattlePlayerManager
{
    /// <summary>Called before the battle scene loads; the models outlive the change of scene.</summary>
    /// <exception cref="FormatException">A player's entry is malformed.</exception>
    public void CreatePlayerModels(BattleMode mode, string viewPlayerId, bool isVideo, bool isLive, string mainPid,
        List<object?>? lstPlayerDatas, bool isMatchedRobot)
    {
        CurBattleMode = mode;
        ViewPlayer = viewPlayerId;
        MainPid = mainPid;
        _isVideo = isVideo;
        IsMatchedRobot = isMatchedRobot;
        ClearPlayerModels();
        _isLive = isLive;
        IsCreatedAnyPlayer = false;
        // The former models are gone by now, even if the list turns out to be null or an entry
        // fails.
        foreach (object? entry in lstPlayerDatas ?? throw new FormatException("\"battlePlayers\" must be a list."))
        {
            var model = CreateModel(mode, entry);
            if (model.Pid == ViewPlayer)
                SelfTeam = model.Team;
            // When a pid comes twice the later entry wins. The earlier object must be destroyed
            // here, for it is kept across scenes and would otherwise live on outside the
            // dictionary.
            GetModelByPid(model.Pid)?.SceneObject.DestroyNow();
            _dicPlayerModels[model.Pid] = model;
        }
        // In a live battle this is false. Otherwise the three modes are enough by themselves, and
        // in other modes nobody but the viewer may be a person: a viewer against a robot is alone,
        // but one more human player on either team makes it false.
        IsViewerAlone = !isLive && (mode is BattleMode.Train or BattleMode.GuideTrain or BattleMode.Stage
            || _dicPlayerModels.Values.All(
                model => model.IsRobot || model.Pid == viewPlayerId || model.Team == BattleTeam.Neutral));
    }

    /// <summary>Gives every model its state in the battle scene.</summary>
    /// <returns>Null, or why the battle cannot start.</returns>
    public string? CreatePlayers()
    {
        if (_dicPlayerModels.Count == 0)
            return "还没有初始化选手数据！";

        // Stops at the first player that fails; those created before it stay registered.
        _allPlayerCtrls.Clear();
        foreach (var model in _dicPlayerModels.Values)
        {
            if (CreatePlayer(model) is { } error)
                return error;
        }

        return null;
    }

    /// <summary>
    /// Everyone but the viewer gets a robot, which stays idle for as long as a person plays that side. In the exhibition the
    /// viewer has one too, until the script takes it away.
    /// </summary>
    public bool CreateCardsPlayCtrl(BattlePlayerModel model)
    {
        if (!_allPlayerCtrls.TryGetValue(model.Pid, out var player))
        {
            Log.Error("没有在生成的控制器中找到此pid：" + model.Pid);
            return false;
        }

        var home = model.SceneObject;
        if (home.Get<RobotCardsPlayCtrl>() != null)
        {
            Log.Error("已存在卡牌控制器：" + model.Pid);
            return false;
        }

        var test = BattleTestOptions.instance;
        // The order of the cases matters: after the first two only the viewer is left, outside the
        // exhibition, so the test options decide about nobody else's hand.
        if (model.Pid != ViewPlayer && model.Team == BattleTeam.Neutral)
            home.Add<NeutralCardsPlayCtrl>().Init(player);
        else if (model.Pid != ViewPlayer || CurBattleMode == BattleMode.ExhibitionMatch)
            home.Add<RobotCardsPlayCtrl>().Init(player);
        else if (test.IsAutoTestAI || test.IsAutoRobot || (test.IsInTestMode && test.IsAutoTest))
            LetRobotPlayForViewer();
        else
            home.Add<ManualCardsPlayCtrl>().Init(player);
        return true;
    }

    /// <summary>For tests and step files: a robot plays the viewer's hand for the rest of this battle.</summary>
    public void LetRobotPlayForViewer()
    {
        // Does nothing if the viewer has no controller yet or already has a robot, so a second
        // call adds no second one.
        if (GetLocalPlayerCtrl() is not { } player || player.SceneObject.Get<RobotCardsPlayCtrl>() != null)
            return;

        Log.Info("已为主玩家挂载机器人");
        var robot = player.SceneObject.Add<RobotCardsPlayCtrl>();
        // Set before Init, so that it already holds while the robot is being set up.
        robot.StandsInForViewer = true;
        robot.Init(player);
    }

    public void ClearPlayerModels()
    {
        foreach (var model in _dicPlayerModels.Values)
            model.OrNull()?.SceneObject.DestroyNow();
        _dicPlayerModels.Clear();
        _allPlayerCtrls.Clear();
    }

    /// <summary>Ends this registry. Players on the field go with the battle scene.</summary>
    public void ClearBattlePlayer()
    {
        foreach (var (pid, model) in _dicPlayerModels.Where(entry => entry.Value != null))
        {
            // A model with a controller was moved under the scene's Players node, so only its
            // robot is stopped here. One without a controller is still kept across scenes and has
            // to be destroyed by hand.
            if (_allPlayerCtrls.ContainsKey(pid))
                model.SceneObject.Get<RobotCardsPlayCtrl>()?.Clear();
            else
                model.SceneObject.DestroyNow();
        }

        _inst = null;
        _allPlayerCtrls.Clear();
    }

    private static BattlePlayerModel CreateModel(BattleMode mode, object? entry)
    {
        var home = new SceneObject("Player:Unknown");
        home.KeepAcrossScenes();
        var model = home.Add<BattlePlayerModel>();
        try
        {
            // Init may reject the entry. The object already outlives scene changes, so it is
            // destroyed before the error goes on to the caller.
            model.Init(mode, entry);
        }
        catch (FormatException)
        {
            home.DestroyNow();
            throw;
        }

        home.Name = $"Player:{model.Nickname} # {model.Pid}";
        return model;
    }

    /// <summary>
    /// Splits the player's card pool into hand and stack, and returns null or the reason why it
    /// cannot. With a pool of a, b, c, d and hand ids d, b, the hand becomes d, b and the stack a,
    /// c: the hand follows its ids, the stack the order of the pool.
    /// </summary>
    private static string? Deal(BattlePlayerModel model, List<CardBaseModel> hand, List<CardBaseModel> stack)
    {
        var pools = BattleCardManager.inst;
        // A neutral side may have no cards at all; its hand and stack then stay empty.
        if (model.Team == BattleTeam.Neutral && !pools.DicAllStackCards.ContainsKey(model.Pid))
            return null;

        var deck = new OrderedDictionary<string, CardBaseModel>();
        foreach (var card in pools.GetModelsDicByPlayerId(model.Pid) ?? [])
        {
            if (deck.TryAdd(card.PrId, card))
                continue;
            pools.PrintCardsPool();
            return "【严重错误】已经含有相同的PRID：" + card.PrId;
        }

        var handPrids = pools.GetHandPridsByPlayerId(model.Pid) ?? [];
        // All missing ids are logged before the deal fails, not just the first.
        var missing = handPrids.FindAll(prid => !deck.ContainsKey(prid));
        missing.ForEach(prid => Log.Error($"【严重错误】没有在数据源中找到此手牌的资源ID：{prid} (pid:{model.Pid})"));
        if (missing.Count > 0)
            return $"手牌获取失败！此角色的卡牌池：{string.Concat(deck.Keys.Select(prid => prid + ","))}，数量：{deck.Count}";

        // Nothing is missing at this point, so each lookup succeeds; an id listed twice still
        // deals its card once.
        hand.AddRange(handPrids.Distinct().Select(prid => deck[prid]));
        stack.AddRange(deck.Values.Except(hand));
        return null;
    }

    /// <summary>
    /// Calls BattleRules.Of only to see whether it throws, and turns a FormatException into the
    /// text that CreatePlayers hands back.
    /// </summary>
    private static string? CheckRules(BattlePlayerModel model)
    {
        try
        {
            BattleRules.Of(model);
            return null;
        }
        catch (FormatException error)
        {
            return $"战斗规则配置错误 (pid:{model.Pid})：{error.Message}";
        }
    }

    private string? CreatePlayer(BattlePlayerModel model)
    {
        List<CardBaseModel> hand = [], stack = [];
        // Cards are dealt only if the rules hold, and both come before anything is added, so a
        // player who fails here leaves the scene object unchanged.
        if ((CheckRules(model) ?? Deal(model, hand, stack)) is { } error)
            return error;

        var home = model.SceneObject;
        home.Transform.SetParent(ZrObjectFinder.FindMarkObject("BattleField")?.Child("Players")?.Transform);
        if (home.Parent == null)
            Log.Error("ERROR! 没有找到此父节点：Players");

        var player = home.Add<BattlePlayerCtrl>();
        home.Add<BattleCostCtrl>();
        home.Add<HandFlow>();
        // Has to be registered before CreateCardsPlayCtrl, which looks the controller up by pid,
        // and Init has to deal the cards before a card controller is set up on top of it.
        _allPlayerCtrls[model.Pid] = player;
        IsCreatedAnyPlayer = true;
        player.Init(model, stack, hand);
        CreateCardsPlayCtrl(model);
        return null;
    }
}
