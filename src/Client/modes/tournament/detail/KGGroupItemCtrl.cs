namespace Arvenhold.Client.Modes;

/// <summary>A group of one round, with its players in the order of their ranking.</summary>
public sealed class KGGroupItemCtrl : Component
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Detail/KGGroupItem";

    public Text Name = null!;
    public SceneObject Content = null!;

    public static KGGroupItemCtrl Create(SceneObject contentAnchor) =>
        LogicUtils.AddChild<KGGroupItemCtrl>(contentAnchor, TemplatePath)!;

    /// <param name="guessData">The local player's bet on the group.</param>
    public void init(KGGroup group, KGGuessData? guessData, SeasonStage stageId)
    {
        Name.SetText(group.Name);
        var ranked = group.Ranked();
        foreach (var player in ranked)
        {
            var item = KGPlayerItemCtrl.CreateItem(Content);
            item.ShrinkIntoGroup();
            item.initItemData(player, group.Round - 1, guessData, stageId, ranked);
        }
    }
}
