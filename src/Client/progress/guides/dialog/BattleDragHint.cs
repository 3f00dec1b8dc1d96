using BattleLogic;

namespace Arvenhold.Client.Progress;

/// <summary>A card of the hand that is worth playing, and a sensible place for it.</summary>
public sealed class BattleDragHint
{
    /// <summary>The lessons' spell, whose mark follows the enemy that has come nearest to the crystal.</summary>
    private const int FollowingSpell = 3011;

    private static readonly Vector3 OnOwnHalf = new(-400, 0, 0), BeforeTheHand = new(0, -100, 0);

    private readonly CardFaction _faction;
    private readonly List<SkillInfo> _skills;
    private readonly List<ArmyBaseModel> _targets = [];
    private readonly Vector3 _onScreen = BeforeTheHand;
    private readonly Vector3? _onField;
    private readonly bool _follows;

    private BattleDragHint(CardIconForBattleCtrl icon, CardFaction faction)
    {
        var card = icon.Model!;
        Card = icon;
        _faction = faction;
        _skills = [.. LogicUtils.GetSkills(card, needClone: true).OfType<SkillInfo>()];
        var affects = _skills.SelectMany(skill => skill.SkillAffects).ToList();
        if (affects.Exists(affect => affect.eventType == AffectEventType.DeployAtAnyWhere))
            _onField = ArmyHelper.GetEnemyBoss(faction)?.Position;
        else if (card.Type == CardType.Skill && affects.Exists(Heals))
            _onField = (FindTargets().FindLast(unit => unit.Hp < unit.MaxHp) ?? _targets.FirstOrDefault())?.Position;
        else if (card.CardId == FollowingSpell)
            _follows = _skills.Count > 0;
        else if (card.Type is CardType.Hero or CardType.Pawn or CardType.Prop)
            _onScreen = OnOwnHalf;
    }

    /// <summary>None outside a battle, and while it loads.</summary>
    public static BattlePlayerCtrl? LocalPlayer => BattleFieldController.inst is { haveAllEnter: true }
        ? BattlePlayerManager.inst.GetCtrlByPid(BattlePlayerManager.inst.MainLocalPlayerId).OrNull()
        : null;

    public CardIconForBattleCtrl Card { get; }

    /// <summary>For the last card that can be paid, or else the first. Null when the hand shows none.</summary>
    public static BattleDragHint? ForLocalHand()
    {
        if (LocalPlayer is not { HandCards: [var first, ..] } player)
            return null;
        var card = player.HandCards.FindLast(each => each.Cost <= player.CurrentCostNum) ?? first;
        if (player.View?.HandCardObjs.LastOrDefault(icon => icon.Model!.CardId == card.CardId) is { } shown)
            return new BattleDragHint(shown, player.Faction);
        Log.Error("没有找到可拖拽的卡牌 cardid = " + card.CardId);
        return null;
    }

    /// <summary>Puts the mark where the card should go now.</summary>
    public void Aim(Transform mark)
    {
        if ((_follows ? NearestThreat() : _onField) is { } place)
            mark.Position = BattleSpace.Covering(place);
        else
            mark.LocalPosition = _onScreen;
    }

    private static bool Heals(SkillAffect affect) => affect is
    {
        attriType: AttributeType.Hp,
        attriChangeType: AttributeChangeType.Add or AttributeChangeType.AddRatio or AttributeChangeType.AddRatioBaseCasterStrengh,
    };

    private List<ArmyBaseModel> FindTargets()
    {
        _targets.Clear();
        return ArmyHelper.GetSkillTargets(null, DataDef.IllegalPos, _faction, null, null, _skills[0].skBase!, _targets);
    }

    private Vector3? NearestThreat()
    {
        if (ArmyHelper.GetFriendBoss(CardFaction.Local) is not { } crystal)
            return null;

        // Between two waves it waits in the middle of the field.
        var (nearest, least) = (Vector3.Zero, float.MaxValue);
        foreach (var unit in FindTargets())
        {
            if (Vector3.Distance(unit.Position, crystal.Position) is var distance && distance <= least)
            {
                nearest = unit.Position;
                least = distance;
            }
        }
        return nearest;
    }
}
