using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Modes;

/// <summary>What the seats' decks have in common: the list to choose from, and the chosen deck's skill.</summary>
public abstract class SeatDeckPanel : Component
{
    protected const string Atlas = "LegendHall2V1Room";

    public RawImage SkillIcon = null!;
    public DropDownListCtrl CorpList = null!;

    protected static DropDownListItemData RowOf(SimpleCorpData deck) => new(deck.Name, $"racebtn{(int)deck.Race}", Atlas);

    /// <param name="cards">The reply's key for the deck's cards.</param>
    protected static CorpsModel ReadDeck(RecordReader reply, string cards) => new(reply["corpInfo"])
    {
        CurrentRaceSimpleInfo = CorpsSystem.GetInstance().GetRaceSimpleInfo(reply["raceInfo"]).FirstOrDefault(),
        Cards = KGTeamEditCtrl.ReadEntries(reply.List(cards)),
    };

    protected void ShowSkillOf(SimpleCorpData? deck)
    {
        SkillIcon.SceneObject.Active = false;
        if (deck?.RaceInfo.TalentSkill?.FindAll(skill => skill.SkillId == deck.Skll) is [var chosen, ..])
            ZrResourcesHelper.LoadTextureToRawImage(SkillIcon, chosen.IconPath);
    }
}
