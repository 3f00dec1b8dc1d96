/*
 * Turns the loosely typed reward entries of replies into ResData records, and keeps the one shared
 * ResBoxSystem. getBoxResData passes each entry to Read, which fills in defaults for optional
 * fields, works out the icon's name and leaves card details to ReadCard. A null list gives an
 * empty one.
 */
using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Shop;

/// <summary>Reads the reward lists of replies and shows them, for every mode.</summary>
public sealed partial class ResBoxSystem
{
    private static ResBoxSystem? _inst;

    private ResBoxSystem()
    {
    }

    public static ResBoxSystem GetInstance() => _inst ??= new ResBoxSystem();

    /// <summary>
    /// Drops only the shared reference: the next GetInstance makes a new system, while whoever
    /// holds the old one keeps it.
    /// </summary>
    public void Destroy() => _inst = null;

    /// <exception cref="FormatException">An entry lacks its id, kind or name, or a number is none.</exception>
    public List<ResData> getBoxResData(List<object?>? list) => list?.ConvertAll(entry => Read(new RecordReader(entry))) ?? [];

    private static ResData Read(RecordReader entry)
    {
        var reward = new ResData
        {
            Id = entry.Text("id"),
            boxResType = (ResType)entry.Int("resType"),
            count = entry.Int("resNum", 0),
            resName = entry.Text("name"),
            IsNewCard = entry.Bool("isNewCard"),
            Tip = entry.Text("tip", ""),
            resDesc = entry.Map.TryGetValue<string>("desc"),
            IsLock = entry.Map.TryGetValue<bool>("isLock"),
            ResIconName = entry.Map.TryGetValue<string>("icon_name", "0"),
            LimitCount = entry.Map.TryGetValue<int>("limit"),
        };
        // "0" means that no icon was named, also when the field is absent. A card with id 12 then
        // gets "Card_12", the very name by which SimpleResCtrl recognizes a card without an icon.
        // A title takes its level from Tip in place of the id.
        if (reward.ResIconName == "0")
            reward.ResIconName = $"{reward.boxResType}_{(reward.boxResType == ResType.Title ? reward.Tip : reward.Id)}";
        if (entry["cardInfo"] is { } card)
            ReadCard(card, reward);
        return reward;
    }

    private static void ReadCard(object record, ResData reward) => CardDataManager.AnalysisCardsInfo(
        record, hasSkill: false, (cards, _, _) =>
        {
            // Only the first card counts. With none, cardInfo stays null and the name from the
            // entry remains.
            if (cards is [var card, ..])
            {
                reward.cardInfo = card;
                reward.resName = card.Name;
            }
        },
        isSimple: true, isCardInCorp: true);
}
