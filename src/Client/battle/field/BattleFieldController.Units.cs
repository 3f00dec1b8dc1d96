using Arvenhold.Client.Cards;

namespace BattleLogic;

// The units that no command brings: those of the start record, those of a battle that is joined late, and previews.
public sealed partial class BattleFieldController
{
    /// <summary>The one boss that is a figure and has to face its enemy.</summary>
    private const int TurningBossCardId = 8008;

    private List<InitialUnit> _initialUnits = [];

    /// <summary>Rebuilds a running battle as it stands at that time: its units, and the hands, piles and cost.</summary>
    public void CreateReEnterInitCards(long serverTime)
    {
        var state = _reEnterInfo!;
        BattleNet.inst.LastPlay = state.lastPlay;
        state.addedCards.ForEach(BattleNet.inst.SimulateSyncAddCard);
        List<(ArmyBaseModel, NetNeutralParam)> monsters = [];
        foreach (var (pid, units) in state.dicArmieStatus)
        {
            foreach (var unit in units)
            {
                if (Rebuild(pid, unit, serverTime) is { } army && PlaceInWaves(unit.extParams) is { } place)
                    monsters.Add((army, place));
            }
        }

        var monstersAtStart =
            from unit in _initialUnits
            let place = PlaceInWaves(unit.Play.extParams)
            where place != null
            select (LogicUtils.TransformVector3ByTeam(unit.Play.bornPos, unit.Team), place);
        _neutralHelper.TakeOver(monstersAtStart, monsters, DurationTime);
        foreach (var player in Players.GetAllBattlePlayerCtrls().Values)
            player.PriceForArmiesOnField();
        RestoreHoldings(serverTime);
        if (IsFighting)
            RestoreStatuses();
    }

    /// <summary>Puts the body of a unit back that fell before this client joined the battle, and rises now.</summary>
    /// <returns>Null for any other unit.</returns>
    public ArmyBaseModel? BringBackFallen(int bid) =>
        _reEnterInfo?.rising.Remove(bid, out var fallen) == true ? Rebuild(fallen.Pid, fallen.Unit, BattleNet.inst.ServerTime) : null;

    /// <summary>The figure that follows the pointer while its card is dragged.</summary>
    public SceneObject? CreatePreloadCard(CardBaseModel card)
    {
        var play = (CardBaseModel)card.Clone();
        play.Faction = Players.GetLocalPlayerCtrl()!.Faction;
        play.senderTeam = Players.SelfTeam;
        var preview = ArmyFactory.CreateNewCard(play, true, true);
        preview?.Get<ArmyAnimator>()?.Play(ActionState.Idle);
        return preview;
    }

    public void DeletePreloadArmyFromBuffer(SceneObject preview)
    {
        if (SceneObject.IsActiveInTree)
            StartTask(DeleteNextFrame());

        IEnumerator DeleteNextFrame()
        {
            yield return null;
            ArmyFactory.DeletePreloadArmyFromBuffer(preview);
        }
    }

    private static NetNeutralParam? PlaceInWaves(Dictionary<SyncPlayExtParamType, string>? extParams) =>
        NetNeutralParam.Deserialize(extParams?.GetValueOrDefault(SyncPlayExtParamType.ForNeutral));

    private static Vector3 PositionOf(ReEnterArmieStatu unit, long serverTime) => unit.beginTime < unit.destTime
        ? Maths.Lerp(unit.beginPos, unit.destPos, (float)(serverTime - unit.beginTime) / (unit.destTime - unit.beginTime))
        : unit.destPos;

    private static ArmyBaseModel? Rebuild(string pid, ReEnterArmieStatu unit, long serverTime)
    {
        var play = new SyncPlayData(unit.bid, 1, unit.ext, false, pid, unit.prid, PositionOf(unit, serverTime),
            unit.signType, unit.extParams, unit.firstHp, false);
        BattleNet.inst.SimulateSyncPlayCard(unit.moveAgentTeam, play, true);
        if (ArmyManager.inst.GetArmyWithBid(unit.bid, onlyAlive: true) is not { } army)
            return null;
        army.IsRevived = unit.isRevived;
        army.IsProcessReEnter = !unit.IsArriving;
        army.SetBornPos(LogicUtils.TransformVector3ByTeam(unit.bornPos, unit.moveAgentTeam));
        army.SetDynamic(AttributeType.Hp, unit.hp);
        army.view.RefreshHp();
        return army;
    }

    private void RestoreHoldings(long serverTime)
    {
        var state = _reEnterInfo!;
        if (state.beginFightTime == NotBegun)
        {
            Players.GetLocalPlayerCtrl()!.RefreshHand();
            return;
        }

        foreach (var (pid, cards) in state.AllCards)
        {
            if (Players.GetCtrlByPid(pid) is not { } player)
                continue;
            long toldAt = cards.held.Timers == null ? state.beginFightTime : cards.toldTime;
            var held = player.Later(cards.held, serverTime - toldAt, cards.playedCards);
            float cost = held.Timers!.Value.Cost;
            int bossSkillSeconds =
                cards.beginBossSkillTime == 0 ? 0 : (int)MathF.Ceiling((serverTime - cards.beginBossSkillTime) / 1000f);
            if (IsLive)
                player.OnAudienceEnterSet(cost, state.beginFightTime, bossSkillSeconds, held.Hand, held.Pile);
            else
                player.OnReEnterSet(cost, state.beginFightTime, bossSkillSeconds, held.Hand, held.Pile);
            player.TakeOver(held);
        }
    }

    /// <summary>Only once the fight runs on this client, since a status may send commands.</summary>
    private void RestoreStatuses()
    {
        long later = BattleNet.inst.ServerTime - _reEnterInfo!.curTime;
        _reEnterInfo.statuses.ForEach(status => BattleNet.inst.SimulateSyncStatus(status, later));
        foreach (var cast in _reEnterInfo.casts)
        {
            ArmyManager.inst.GetArmyWithBid(cast.Bid, onlyAlive: true)?.skillHandler.OrNull()?
                .OnReEnterCast(cast.SkillId, (cast.MillisecondsAgo + later) / 1000f);
        }
        foreach (var unit in ArmyFrameBuffer.GetAllAliveArmies().ToArray())
            unit.skillHandler.OrNull()?.RestoreAuras();

        foreach (int bid in Players.IsMainPlayer ? _reEnterInfo.rising.Keys.ToArray() : [])
            BringBackFallen(bid)?.ctrl.Rise();

        foreach (var (pid, cards) in _reEnterInfo.AllCards)
            Players.GetCtrlByPid(pid)?.TakeOverPrices(cards.held);

        // The state does not say who of two allies is out, but that one's crystal has no life.
        foreach (var ally in Players.GetAllBattlePlayerCtrls().Values)
        {
            if (ally is { SharesItsCamp: true, Model.IsCannotBeDefeatedForCrystal: false }
                && ArmyHelper.GetBossByPid(ally.Pid) is not { Hp: > 0 })
                AddCantPlayCardPlayer(ally.Pid);
        }
    }

    private void CreateInitCards()
    {
        if (BattleTestOptions.instance.IsInTestMode)
            return;
        foreach (var (team, play) in _initialUnits)
            BattleNet.inst!.SimulateSyncPlayCard(team, play, false);
    }

    private static void SetBossAndCrystalRotation()
    {
        Turn(CardFaction.Local, 180);
        Turn(CardFaction.Opponent, 0);

        static void Turn(CardFaction faction, float yaw)
        {
            if (ArmyHelper.GetFriendBoss(faction) is { CardID: TurningBossCardId } boss)
                boss.Transform.LocalEulerAngles = new Vector3(0, yaw, 0);
        }
    }
}
