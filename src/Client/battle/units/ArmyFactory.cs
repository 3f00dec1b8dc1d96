/*
 * Builds the figure of an army card: loads its prefab, swaps the ClipPlayer for an ArmyAnimator
 * and gives that a clip, or null, for each of six actions.
 */
using Arvenhold.Client.Cards;

namespace BattleLogic;

public static class ArmyFactory
{
    private const string Figures = "BuildOut/ArmyAnimator/auto/";

    /// <summary>The card's figure at top level, with an <see cref="ArmyAnimator"/>; null when it has none.</summary>
    public static SceneObject? CreateCardObject(ArmyCardModel card)
    {
        if (ZrResources.Load<Template>($"{Figures}{card.ModelRolePath}.prefab") is not { } template)
            return null;

        var figure = template.Instantiate();
        figure.DestroyComponent<ClipPlayer>();
        figure.Add<ArmyAnimator>().Init(new Dictionary<ActionState, AnimationClip?>
        {
            [ActionState.Birth] = Clip(card.AnimBirth),
            [ActionState.Idle] = Clip(card.AnimIdle),
            [ActionState.Attack] = Clip(card.AnimAttack),
            [ActionState.Issue] = Clip(card.AnimIssue),
            [ActionState.Move] = Clip(card.AnimRun),
            [ActionState.Win] = Clip(card.AnimWin),
        });
        return figure;

        // Clips lie in the folder that the first part of the path names: for "orc/orc_red" the
        // prefab is orc/orc_red.prefab, but a clip is orc/idle.anim. A name of "" or "0" means no
        // clip.
        AnimationClip? Clip(string name) => name is "" or "0"
            ? null
            : ZrResources.Load<AnimationClip>($"{Figures}{card.ModelRolePath.Split('/')[0]}/{name}.anim");
    }
}
