using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>A card of the hand that the player is handling.</summary>
public sealed class ManuaCardData
{
    public ManuaCardData(CardIconForBattleCtrl cardCtrl)
    {
        CardCtrl = cardCtrl;
        Model = cardCtrl.Model!;
        Skills = [.. LogicUtils.GetSkills(Model, needClone: true).OfType<SkillInfo>()];
    }

    public string Prid => Model.PrId;
    public CardBaseModel Model { get; }
    public CardIconForBattleCtrl CardCtrl { get; }
    public List<SkillInfo> Skills { get; }

    /// <summary>What a spell casts.</summary>
    public SkillInfo? SkillInfo => Skills.Count > 0 ? Skills[0] : null;

    /// <summary>Chosen by a click, or just being played. The energy bar shows what it costs.</summary>
    public bool IsReadyToPlay { get; set; }

    public DragMe DragMe => CardCtrl.SceneObject.GetOrAdd<DragMe>();

    /// <summary>False once the icon has gone back to the pool, or shows another card.</summary>
    public bool IsShown => CardCtrl != null && CardCtrl.SceneObject.Active && CardCtrl.Model == Model;
}
