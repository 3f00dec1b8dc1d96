using Arvenhold.Client.Shell;

namespace BattleLogic;

// Events that reach through a unit to the players' cards, cost and race skills.
public sealed partial class ArmyStatusHandlerForArmy
{
    private static BattlePlayerCtrl? MainLocal =>
        BattlePlayerManager.inst.GetCtrlByPid(BattlePlayerManager.inst.MainLocalPlayerId);

    private static BattlePlayerCtrl? MainOpponent =>
        BattlePlayerManager.inst.GetCtrlByPid(BattlePlayerManager.inst.MainOpponentPlayerId);

    private BattlePlayerCtrl? OtherMainPlayer => Owner?.IsOnLocalSide == true ? MainOpponent : MainLocal;

    /// <summary>The player who did it, whoever leads their side, and the main player of the other one.</summary>
    private static (BattlePlayerCtrl? Local, BattlePlayerCtrl? Opponent) BothPlayers(StatusEvent e) =>
        e.CasterPlayer is { SharesItsCamp: true } ally
            ? ally.IsOnLocalSide ? (ally, MainOpponent) : (MainLocal, ally)
            : (MainLocal, MainOpponent);

    private static (BattlePlayerCtrl One, BattlePlayerCtrl Two)? BothByTeam(StatusEvent e) =>
        BothPlayers(e) is not ({ } local, { } opponent) ? null
        : local.Team == BattleTeam.One ? (local, opponent) : (opponent, local);

    /// <summary>
    /// The authority says how much goes from team Two to team One. A card whose play is on its way there is paid for here
    /// already, and stays so.
    /// </summary>
    private static void SwapCost(StatusEvent e)
    {
        if (BothByTeam(e) is not var (one, two))
            return;
        float lead = e.Drawn == "" ? two.CurrentCostNum - one.CurrentCostNum : new ParameterFields(e.Drawn).Number(0);
        one.SetCurrentCost(Math.Clamp(one.CurrentCostNum + lead, one.MinCostNum, one.MaxCostNum));
        two.SetCurrentCost(Math.Clamp(two.CurrentCostNum - lead, two.MinCostNum, two.MaxCostNum));
        foreach (var player in (BattlePlayerCtrl[])[one, two])
        {
            if (StatusEvent.BossOf(player) is { IsDead: false } boss && e.Status.affectParam != "0")
                ArmyStatusEffectManager.ShowEventRailEffect(e.Status.casterData, boss, e.Status.affectParam, 1, "");
        }
    }

    /// <summary>
    /// "total,cardId,min,extraCost": the cards are shared out by chance. The Cranes pay nothing extra for theirs.
    /// </summary>
    private static void DealToBothSides(StatusEvent e)
    {
        var (total, cardId, least, extraCost) = (e.Whole(0), e.Whole(1), e.Whole(2), e.Whole(3));
        int localShare = Chance.Range(least, total - least);
        var (local, opponent) = BothPlayers(e);
        Deal(local, localShare);
        Deal(opponent, total - localShare);

        void Deal(BattlePlayerCtrl? player, int share)
        {
            if (player == null)
                return;
            const float pause = 0.1f, rise = 0.5f, flight = 1;
            if (SkillController.ShowEffect(EffectFolder + "ef_rail_fengksz", Vector3.Zero, pause + rise + flight) is { } gift)
            {
                Tween.Chain().AppendPause(pause).Append(gift.Transform.TweenPosition(Vector3.UnitY * 10, rise))
                    .Append(gift.Transform.TweenPosition(HandPoint(player), flight - Clock.Step));
            }

            Tween.After(pause + rise + flight, () =>
            {
                for (int i = 0; i < share; i++)
                {
                    player.AddNewCardToHandCardsOrStackCards(
                        AddCardType.HandCard, cardId, player.Model.CorpsRace == CardRace.Thousands ? 0 : extraCost);
                }
            }).WithTarget(player);
        }
    }

    /// <summary>The point of the field that lies behind the player's hand on the screen.</summary>
    private static Vector3 HandPoint(BattlePlayerCtrl player)
    {
        if (player.View?.handCardsAnchor is not { } hand || ZrBaseApp.inst?.defaultCamera is not { } screenCamera ||
            BattleFieldController.inst?.MainCamera is not { } camera)
            return Vector3.Zero;
        var ray = camera.ScreenPointToRay(screenCamera.WorldToScreen(hand.Transform.Position).XY);
        return ray.Origin + ray.Direction * camera.Transform.Position.Length() * 0.7f;
    }

    /// <summary>Each side gets the other's race skill and its button, and keeps the time that it has to wait.</summary>
    private static void SwapRaceSkills()
    {
        if (MainLocal is not { } local || MainOpponent is not { } opponent ||
            local.Model.GetRaceSkillInfos() is not { } localSkill || opponent.Model.GetRaceSkillInfos() is not { } otherSkill)
            return;
        if (local.View?.RaceSkillAnchors.FirstOrDefault() is { } anchor)
            LogicUtils.AddSceneObjectChild(anchor, EffectFolder + "ef_ui_wanxiangfashi");
        if (localSkill.ID == otherSkill.ID)
            return;

        (localSkill.CooldownTimer, otherSkill.CooldownTimer) = (otherSkill.CooldownTimer, localSkill.CooldownTimer);
        Give(local, otherSkill, localSkill, opponent);
        Give(opponent, localSkill, otherSkill, local);

        static void Give(BattlePlayerCtrl player, SkillInfo skill, SkillInfo old, BattlePlayerCtrl giver)
        {
            player.ExchangeRaceSkill(skill);
            if (StatusEvent.BossOf(player)?.skillHandler is not { } skills)
                return;
            skills.RemoveSkill(old.ID);
            skills.AddSkill(skill);
            if (giver.Model.CorpsRace == CardRace.Undeads && skills.GetSkill(SkillHandler.SoulGatheringSkillId) == null)
                skills.AddSkill(SkillHandler.SoulGatheringSkillId);
        }
    }

    private void StealFromPile(StatusEvent e)
    {
        if (OtherMainPlayer is not { } victim)
            return;
        if (e.DrawnAmong(victim.StackCards) is not { } card)
        {
            if (victim.EmptyPileNews is { } news)
                AlertManager.ShowMini(news);
            return;
        }

        victim.StackCards.Remove(card);
        victim.ShowCardsCount();
        Owner?.AddNewCardToHandCardsOrStackCards(AddCardType.HandCard, card.CardId, 0);
    }
}
