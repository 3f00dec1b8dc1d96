using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Core;

public static partial class LogicUtils
{
    /// <summary>Every client has its own side at +z, so a place that the other team names is turned about the centre.</summary>
    public static Vector3 TransformVector3ByTeam(Vector3 originPos, BattleTeam senderTeam) =>
        senderTeam == BattlePlayerManager.inst.SelfTeam ? originPos : new(-originPos.X, originPos.Y, -originPos.Z);

    /// <summary>The card's skills in their order, from the battle's pool. One that the pool lacks is a null entry.</summary>
    public static List<SkillInfo?> GetSkills(CardBaseModel info, bool needClone) =>
    [
        .. (info.Skills ?? [])
            .Select(skill => BattleCardManager.inst.GetSkillInfo(skill.Key, skill.Value))
            .Select(skill => needClone ? skill?.Clone() : skill),
    ];

    /// <summary>Whether the card may be played now and the player can pay for it. Bans are asked of the player.</summary>
    public static bool IsCardMeetConditions(BattlePlayerCtrl player, CardBaseModel cm, float costRatio, bool ignoreCost)
    {
        if (cm.IsLimitUsed || BattleFieldController.inst is not { IsFighting: true })
            return false;
        if (BattleTestOptions.instance.IsInTestMode)
            return BattleFieldUIController.inst?.IsFinishTest != false;

        bool isFree = ignoreCost
            || (BattleOptions.instance.unlimitCostLocal && player.Faction == CardFaction.Local)
            || (BattleOptions.instance.unlimitCostOpponent && player.Faction == CardFaction.Opponent);
        return isFree || player.CurrentCostNum >= player.GetCardRealCost(cm, costRatio);
    }
}
