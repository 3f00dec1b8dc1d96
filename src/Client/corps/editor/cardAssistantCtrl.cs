/*
 * Rebuilds a row of card icons on each ShowCards call and remembers the editor passed with them,
 * so that close can empty the row, call that editor's HideAssistant and switch this object off.
 */
using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

/// <summary>Shows the helper's suggestions large, over the blurred editor. For scripts only.</summary>
public sealed class cardAssistantCtrl : Component
{
    public const string TemplatePath = "BuildOut/SceneTemplates/NewCorps/CardAssistant";

    public Transform CardListAnchor = null!;
    public RawImage BG = null!;

    private TeamEditCtrl? _teamEditCtrl;

    public void ShowCards(List<CorpsCardModel>? cardList, TeamEditCtrl? teamEditCtrl)
    {
        LogicUtils.ClearAllOldContents(CardListAnchor);
        // Null or an empty list still clears the old icons, but leaves the active state and the
        // remembered editor as they were.
        if (cardList is not { Count: > 0 })
            return;
        SceneObject.Active = true;
        _teamEditCtrl = teamEditCtrl;
        cardList.ForEach(entry => CardIconForUICtrl.ShowCard(entry.CM, CardListAnchor, corpsType: CorpsType.Default,
            corpsCardModel: entry));
    }

    public void close()
    {
        LogicUtils.ClearAllOldContents(CardListAnchor);
        // The editor may be null or already destroyed; closing then goes on without it.
        _teamEditCtrl.OrNull()?.HideAssistant();
        SceneObject.Active = false;
    }

    protected override void OnStart() => EffectUtils.ShowBlurEffect(SceneObject, BG);
}
