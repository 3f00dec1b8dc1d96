using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>A card of the hand that the player is handling.</summary>
public sealed class ManuaCardData
{
    public ManuaCardData(CardIconForBattleCtrl cardCtrl)
    {
        (CardCtrl, Model) = (cardCtrl, cardCtrl.Model!);
        Skills = [.. LogicUtils.GetSkills(Model, needClone: true).OfType<SkillInfo>()];
    }

    public CardBaseModel Model { get; }
    public CardIconForBattleCtrl CardCtrl { get; }
    public List<SkillInfo> Skills { get; }

    /// <summary>Chosen by a click: the next click on the field plays it.</summary>
    public bool IsReadyToPlay { get; set; }

    /// <summary>What a spell casts.</summary>
    public SkillInfo? SkillInfo => Skills.Count > 0 ? Skills[0] : null;

    /// <summary>False once the icon has gone back to the pool, or shows another card.</summary>
    public bool IsShown => CardCtrl != null && CardCtrl.SceneObject.Active && CardCtrl.Model == Model;
}
