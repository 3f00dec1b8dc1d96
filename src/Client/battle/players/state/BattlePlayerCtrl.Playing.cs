using Arvenhold.Client.Cards;

namespace BattleLogic;

// Whoever plays a card (a person, a robot, a skill, the neutral side) only sends the command. This runs it, on every client.
public sealed partial class BattlePlayerCtrl
{
    private const string ExhibitionBirthEffect = "BuildOut/Art/Effect100/ef_tower_birth3.prefab";

    /// <summary>
    /// The cards that were paid for and put away here as their plays were sent, and whose plays have not come back. By prId, what
    /// was paid, and whether the card was drawn free of cost.
    /// </summary>
    private readonly Dictionary<string, (float Energy, bool IsGift)> _sent = [];

    /// <summary>In the card test, the units of the last neutral play.</summary>
    public static List<int> TestObjectBids { get; } = [];

    /// <param name="isReEnter">The play is repeated to bring back a unit of a running battle.</param>
    public void OnSyncPlayCard(BattleTeam senderTeam, SyncPlayData data, bool isReEnter)
    {
        if (BattleCardManager.inst.GetModelByPrId(data.prId) is not { } card)
        {
            Log.Error("出牌失败！没有找到此卡牌：" + data.prId);
            return;
        }

        if (data.isHandCard)
            TakePlayed(card);
        if (data.isStackCard)
        {
            // Where it had not been drawn yet when the command came, the next card will be.
            bool isDrawn = card.IsWaitToHandCards;
            Flow.Recall(card);
            ProcessStackCardsAfterPlayCard(card);
            if (isDrawn)
                GetNextCardsFromStackCards(TypeForGet.RandomForRule, 1);
        }

        var play = Stamped(card, data, senderTeam, isReEnter);
        if (play.isSummonUnit)
            Players.Spells.Answer(play.SummonSign);
        StartTask(ProcessPlayCard(play, data, senderTeam));
        bool isTransfiguration = data.extParams?.ContainsKey(SyncPlayExtParamType.ForTransfiguration) == true;
        if (!isReEnter && !play.isSummonUnit && !isTransfiguration)
            RaiseUsedCard(play);
    }

    /// <summary>
    /// Whoever has played the card has held it, though here it may still be on its way, in the pile or burnt. The order in which
    /// the server passes plays on is that of the cards at the bottom of the pile, on every client.
    /// </summary>
    private void TakePlayed(CardBaseModel card)
    {
        if (_sent.Remove(card.PrId))
        {
            if (!card.IsWaitToHandCards && StackCards.Remove(card))
                StackCards.Add(card);
            return;
        }

        if (!card.IsWaitToHandCards && StackCards.Contains(card))
            PrepareNextCard();
        Flow.Recall(card);
        Flow.Returning.Remove(card);
        TakeBackIntoHand(card);
        PayAndPutAway(card, 1);
    }

    /// <summary>
    /// The server has let nobody see the play, so its price comes back, and so does the card. One that the leading client no
    /// longer has in the hand stays under the pile: it could never be played.
    /// </summary>
    internal void TakeBackRefused(string prId, bool isHeld)
    {
        if (!_sent.Remove(prId, out var paid) || BattleCardManager.inst.GetModelByPrId(prId) is not { } card)
            return;
        BattleCostCtrl.GiveBack(paid.Energy);
        if (!isHeld)
            return;

        Flow.Recall(card);
        TakeBackIntoHand(card);
        if (paid.IsGift && _extraCardsGet.Add(prId))
            ChangeCardCost(card, -card.Cost);
        RefreshHand();
    }

    private static void ProcessNeutralInfo(string selfPrid, NetNeutralParam? neutralInfo, CardBaseModel cm, int bid)
    {
        if (neutralInfo == null || Players.GetNeutralCardByPrid(selfPrid) is not { } neutral)
        {
            Log.Error("没有找到中立怪物数据：" + selfPrid);
            return;
        }

        cm.TypeOfAI = neutralInfo.IsRevive ? AiType.BaseAI : neutral.AIType;
        if (neutralInfo.IsRevive)
            return;

        cm.ControlArea = neutralInfo.RoadType == NeutralRoadType.Center ? AreaName.NeutralArea : AreaName.None;
        if (BattleTestOptions.instance.IsInTestMode)
        {
            int units = cm.Type == CardType.Pawn ? cm.Amount : 1;
            TestObjectBids.Clear();
            TestObjectBids.AddRange(Enumerable.Range(bid - units + 1, units));
        }
    }

    private static void ReadExtParams(CardBaseModel card, SyncPlayData data)
    {
        if (data.extParams is not { Count: > 0 } ext)
            return;

        card.NeedDeployByPlay = ext.GetValueOrDefault(SyncPlayExtParamType.ForDeploy) != "0";
        card.isSummonUnit = ext.TryGetValue(SyncPlayExtParamType.ForSummonSign, out string? sign);
        card.SummonSign = sign ?? "";
        if (ext.TryGetValue(SyncPlayExtParamType.ForNeutral, out string? neutral))
            ProcessNeutralInfo(card.PrId, NetNeutralParam.Deserialize(neutral), card, card.bid);
        if (ext.TryGetValue(SyncPlayExtParamType.ForTransfiguration, out string? monster))
        {
            var fields = new ParameterFields(monster);
            card.MonsterId = fields.Whole(0);
            card.MonsterType = (MonsterCardType)fields.Whole(1);
        }
    }

    private static void PlaySkillCard(CardBaseModel cm)
    {
        if (cm.isReEnter)
        {
            Log.Error("ERROR！服务器需要过滤掉技能卡，应该不会执行这里才对！");
            return;
        }

        foreach (var skill in LogicUtils.GetSkills(cm, needClone: false).OfType<SkillInfo>())
            SkillController.IssueSkill(cm, new NetCasterData(cm.pid!, cm.PrId, cm.bid), skill, cm.BornPos, null);
    }

    private static void PlayHeroCard(CardBaseModel cm)
    {
        CardTest.StripHero(cm);
        ArmyFactory.CallArmy(cm);
    }

    private static void PlayPawnCard(CardBaseModel cm)
    {
        CardTest.StripTroop(cm);
        ArmyFactory.CallArmy(cm);
    }

    private static void PlayPropCard(CardBaseModel cm)
    {
        CardTest.StripBuilding(cm);
        ArmyFactory.CallArmy(cm);
    }

    private static void ShowExhibitionBirth(Vector3 position)
    {
        var effect =
            ObjectPoolManager.CreatePooled(ZrResources.Load<Template>(ExhibitionBirthEffect), position, Quaternion.Identity);
        effect?.Transform.LocalScale = new Vector3(5);
        ObjectPoolManager.DestroyPooled(effect, 2);
    }

    /// <summary>
    /// One play of the card. The card itself stays as it is printed, for its next play and for those that run beside.
    /// </summary>
    private CardBaseModel Stamped(CardBaseModel card, SyncPlayData data, BattleTeam senderTeam, bool isReEnter)
    {
        var play = (CardBaseModel)card.Clone();
        play.signType = data.signType;
        play.senderTeam = senderTeam;
        play.PlayData = data;
        play.isReEnter = isReEnter;
        play.pid = Pid;
        play.Faction = Faction;
        play.bid = data.bid;
        play.HealthPoint = data.HP;
        play.Amount = data.amount;
        play.BornPos = LogicUtils.TransformVector3ByTeam(data.bornPos, senderTeam);
        play.ControlArea = AreaName.None;
        play.NeedDeployByPlay = true;
        ReadExtParams(play, data);
        return play;
    }

    private IEnumerator ProcessPlayCard(CardBaseModel cm, SyncPlayData data, BattleTeam senderTeam)
    {
        bool isStaged = Players.CurBattleMode == BattleMode.ExhibitionMatch && Field.IsFighting;
        if (isStaged && !cm.isSummonUnit && !IsChangeCostRuleForExhibitionMatch)
        {
            if (ArmyHelper.GetFriendBoss(Faction) is not { } boss)
                yield break;
            StartTask(boss.ctrl.ProcessPlayCard());
            yield return Wait.Seconds(Faction == CardFaction.Local ? 2.8f : 1.5f);
            ShowExhibitionBirth(cm.BornPos);
        }

        switch (cm.Type)
        {
            case CardType.Hero:
                PlayHeroCard(cm);
                break;
            case CardType.Pawn:
                PlayPawnCard(cm);
                break;
            case CardType.Prop:
                PlayPropCard(cm);
                break;
            case CardType.Crystal:
                ArmyFactory.CallArmy(cm);
                break;
            case CardType.Tower:
                PlayTowerCard(cm, data, senderTeam);
                break;
            case CardType.Skill:
                PlaySkillCard(cm);
                break;
            default:
                Log.Error("没有这个类型：" + cm.Type);
                break;
        }
    }

    private void PlayTowerCard(CardBaseModel cm, SyncPlayData data, BattleTeam senderTeam)
    {
        if (!bool.TryParse(data.ext, out bool isLeftForSender))
        {
            Log.Error("ERROR，扩展参数为空：" + (data.ext ?? "null"));
            return;
        }

        bool isLeft = isLeftForSender == (senderTeam == Players.SelfTeam);
        cm.ControlArea = IsOnLocalSide
            ? isLeft ? AreaName.LocalLeftTowerArea : AreaName.LocalRightTowerArea
            : isLeft ? AreaName.OpponentLeftTowerArea : AreaName.OpponentRightTowerArea;
        ArmyFactory.CallArmy(cm);
    }

    private void RaiseUsedCard(CardBaseModel card)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(UsedCard))
            Log.RunsWithoutException(() => listener(this, card));
    }
}
