using Arvenhold.Client.Cards;
using static Arvenhold.Protocol.BattleEventTrigger;

namespace BattleLogic;

// These run at every blow and every cast, so they allocate nothing.
public sealed partial class BattleStoryController
{
    private readonly List<int> _bornMonsterIdList = [], _deadMonsterIdList = [];

    protected override void OnEnabled()
    {
        BattleFieldEventController.BattleStart += HandleBattleFieldCotrollerBattleStart;
        BattleFieldEventController.BattleStop += HandleBattleFieldCotrollerBattleStop;
        BattlePlayerCtrl.UsedCard += HandleBattlePlayerCtrlUsedCard;
        ArmyBaseController.ArmyBorn += HandleCardControllerArmyBorn;
        ArmyBaseController.ArmyDamaged += HandleCardControllerArmyDamaged;
        ArmyBaseController.ArmyDead += HandleCardControllerArmyDead;
        SkillController.OnIssueSkill += HandleSkillControllerIssueSkill;
    }

    protected override void OnDisabled()
    {
        BattleFieldEventController.BattleStart -= HandleBattleFieldCotrollerBattleStart;
        BattleFieldEventController.BattleStop -= HandleBattleFieldCotrollerBattleStop;
        BattlePlayerCtrl.UsedCard -= HandleBattlePlayerCtrlUsedCard;
        ArmyBaseController.ArmyBorn -= HandleCardControllerArmyBorn;
        ArmyBaseController.ArmyDamaged -= HandleCardControllerArmyDamaged;
        ArmyBaseController.ArmyDead -= HandleCardControllerArmyDead;
        SkillController.OnIssueSkill -= HandleSkillControllerIssueSkill;
    }

    private static bool IsDownTo(ArmyBaseModel unit, float percent) => unit.Hp * 100f <= percent * unit.MaxHp;

    private void HandleBattleFieldCotrollerBattleStart() =>
        TriggerWhere(0, static (story, _) => story.mTrigger == OnBattleStarted);

    private void HandleBattlePlayerCtrlUsedCard(BattlePlayerCtrl player, CardBaseModel card) => TriggerWhere(
        (player.Pid, card.CardId),
        static (story, play) => story.TriggerIds is [var cardId] && cardId == play.CardId && story.mTrigger switch
        {
            OnPlayerUseCard => play.Pid == Players.MainLocalPlayerId,
            OnOpponentUseCard => play.Pid == Players.MainOpponentPlayerId,
            _ => false,
        });

    private void HandleCardControllerArmyBorn(ArmyBaseModel unit) => Collect(unit, OnSpecialMonsterBorn, _bornMonsterIdList);

    private void HandleCardControllerArmyDead(ArmyBaseModel unit, NetCasterData caster, DamageType type) =>
        Collect(unit, OnSpecialMonsterDead, _deadMonsterIdList);

    internal void HandleCardControllerArmyDamaged(ArmyBaseModel victim, NetCasterData caster, float damage, DamageType type) =>
        TriggerWhere(victim, static (story, unit) => (story.mTrigger, story.TriggerIds, story.TriggerPercent) switch
        {
            (OnLocalDamaged, _, _) => unit.Faction == CardFaction.Local,
            (OnOpponentDamaged, _, _) => unit.Faction == CardFaction.Opponent,
            (OnLocalAnyHpBelow, [], { } percent) => unit.Faction == CardFaction.Local && IsDownTo(unit, percent),
            (OnOpponentAnyHpBelow, [], { } percent) => unit.Faction == CardFaction.Opponent && IsDownTo(unit, percent),
            (OnSpecialMonsterHpBelow, [var monsterId], { } percent) => unit.MonsterId == monsterId && IsDownTo(unit, percent),
            (OnPlayerCrystalDamaged, [], { } percent) =>
                unit.SignType == ArmySignType.Boss && unit.Pid == Players.MainLocalPlayerId && IsDownTo(unit, percent),
            _ => false,
        });

    private void HandleSkillControllerIssueSkill(ArmyBaseModel caster, List<ArmyBaseModel> targets, SkillInfo skill) =>
        TriggerWhere(caster, static (story, unit) => story.mTrigger switch
        {
            OnOpponentAnyIssueSkill => unit.Faction == CardFaction.Opponent,
            OnLocalAnyIssueSkill => unit.Faction == CardFaction.Local,
            OnSpecialMonsterIssueSkill => story.TriggerIds is [var monsterId] && unit.MonsterId == monsterId,
            _ => false,
        });

    /// <summary>For the events that wait until all their monsters have been born, or have died.</summary>
    private void Collect(ArmyBaseModel unit, BattleEventTrigger trigger, List<int> seen)
    {
        if (unit.MonsterId <= 0 || seen.Contains(unit.MonsterId))
            return;
        seen.Add(unit.MonsterId);
        TriggerWhere((trigger, seen), static (story, news) =>
            story.mTrigger == news.trigger && story.TriggerIds.All(news.seen.Contains));
    }

    private void TriggerWhere<T>(T what, Func<BattleEventData, T, bool> isDue)
    {
        foreach (var story in _listEvents)
        {
            if (!story.mIsTriggered && isDue(story, what))
                TriggerEvent(story);
        }
    }
}
