/*
 * Prints the counts that a CorpsModel already holds and works out none itself, so a caller that
 * has changed the deck's cards must renew its statistics first, as CorpsEditScene.RefreshCorpsInfo
 * does.
 */
namespace Arvenhold.Client.Corps;

/// <summary>A deck's name and count, and its cards by type. For scripts only.</summary>
public sealed class DeckCountsView : Component
{
    public Text TxtName = null!, TxtCount = null!, TxtMaxCount = null!;
    public cardTypeIcon Heroes = null!, Pawns = null!, Props = null!, Skills = null!, Commands = null!;

    public void Show(CorpsModel deck)
    {
        TxtName.SetText(deck.CorpsName);
        TxtCount.SetText(ValueText.Of(deck.TotalCount));
        // The limit comes from LogicUtils and not from the deck.
        TxtMaxCount.SetText($"/{LogicUtils.GetMaxCardCountInCorps()}");
        Heroes.ShowTypeCount(deck.HeroCardCount, CardType.Hero);
        Pawns.ShowTypeCount(deck.PawnCardCount, CardType.Pawn);
        Props.ShowTypeCount(deck.PropCardCount, CardType.Prop);
        Skills.ShowTypeCount(deck.SkillCardCount, CardType.Skill);
        Commands.ShowTypeCount(deck.CommandCardCount, CardType.Command);
    }
}
