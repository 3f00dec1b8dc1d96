/*
 * Turns server records into cards, skills and the cards that skills bring along. A Harvest walks a
 * record by mutual recursion: ReadCard adds a card and descends into its skills, and ReadSkills
 * adds a skill and descends into its cards and further skills. ProcessCardListFromRst gives each
 * record a Harvest of its own, by way of AnalysisCardsInfo, and joins the results in another. It
 * turns a malformed record into the failure callback, whereas the other two entry points let the
 * exception reach their caller.
 */
using BattleLogic;

namespace Arvenhold.Client.Cards;

public sealed partial class CardDataManager
{
    /// <param name="relationCards">The cards that the skills bring along, such as the units they summon.</param>
    public delegate void cdGetCardAndSkillDetailSuccess(
        List<CardBaseModel> cards, List<SkillInfo> skills, List<CardBaseModel> relationCards);

    /// <summary>Parses the card records of any reply. One malformed record fails the whole list.</summary>
    public static void ProcessCardListFromRst(IEnumerable<object?> listData, bool hasSkill, bool isSimple,
        cdGetCardAndSkillDetailSuccess? cbSuccess, cbGetCardsDetailFailed? cbFailed)
    {
        var all = new Harvest(hasSkill, isSimple);
        try
        {
            foreach (object? record in listData)
                AnalysisCardsInfo(record, hasSkill, all.AddIdentified, isSimple, isCardInCorp: true);
        }
        catch (FormatException error)
        {
            Log.Error("卡牌解析出错！" + error.Message, error);
            cbFailed?.Invoke("卡牌解析出错！" + error);
            return;
        }

        // Stands outside the try, so a FormatException thrown by the callback itself cannot lead
        // to cbFailed after cbSuccess.
        cbSuccess?.Invoke(all.Cards, all.Skills, all.RelationCards);
    }

    /// <param name="isCardInCorp">False reports the card as a relation card.</param>
    /// <exception cref="FormatException">The record is malformed.</exception>
    public static void AnalysisCardsInfo(
        object? rst, bool hasSkill, cdGetCardAndSkillDetailSuccess? successCb, bool isSimple, bool isCardInCorp)
    {
        var harvest = new Harvest(hasSkill, isSimple);
        harvest.ReadCard(rst, isCardInCorp);
        harvest.Report(successCb);
    }

    /// <exception cref="FormatException">A record is malformed.</exception>
    public static void ProcessSkillsInfo(
        IEnumerable<object?> skillInfo, bool isSimple, bool hasSkill, cdGetCardAndSkillDetailSuccess? successCb)
    {
        // There is no owning card here, so Cards stays empty and cards found under the skills are
        // reported as relation cards.
        var harvest = new Harvest(hasSkill, isSimple);
        harvest.ReadSkills(skillInfo);
        harvest.Report(successCb);
    }

    /// <summary>What a walk over records has found, depth first.</summary>
    private sealed class Harvest(bool hasSkill, bool isSimple)
    {
        public List<CardBaseModel> Cards { get; } = [];
        public List<SkillInfo> Skills { get; } = [];
        public List<CardBaseModel> RelationCards { get; } = [];

        public void ReadCard(object? value, bool isCardInCorp)
        {
            var record = new RecordReader(value);
            // A simple walk makes the plain model whatever the type. Otherwise card_type picks the
            // class, which then reads its own fields in InitWithData.
            var card = isSimple ? new CardBaseModel() : EmptyCard(record.Record("cardInfo").Int("card_type"));
            card.InitWithData(record.Text("prId"), record.Map);
            (isCardInCorp ? Cards : RelationCards).Add(card);
            // An empty list passes, but a record without a list here is malformed when skills were
            // asked for.
            if (hasSkill)
                ReadSkills(record.Element("skillInfo", 1) as List<object?> ?? throw new FormatException("no skill records"));
        }

        public void ReadSkills(IEnumerable<object?> records)
        {
            foreach (object? value in records)
            {
                // If card A has skill S, whose exCards hold card B with skill T, then Cards is A,
                // Skills is S, T and RelationCards is B.
                Skills.Add(new SkillInfo(value));
                var record = new RecordReader(value);
                if (record.Has("exCards"))
                    record.List("exCards").ForEach(card => ReadCard(card, isCardInCorp: false));
                if (record.Has("affectSkills"))
                    ReadSkills(record.List("affectSkills"));
            }
        }

        /// <summary>Takes over one record's findings, up to the first card that the battle could not tell from others.</summary>
        public void AddIdentified(List<CardBaseModel> cards, List<SkillInfo> skills, List<CardBaseModel> relationCards)
        {
            // When a main card has no id, this record's skills and relation cards are left out
            // too. A relation card without one costs only itself and those after it.
            if (!AddWhileIdentified(Cards, cards, "prid为空，请检查后台处理！"))
                return;
            Skills.AddRange(skills);
            AddWhileIdentified(RelationCards, relationCards, "prid为空，请检查后台处理（后台getSummon方法中为召唤物虚拟了prid）！");
        }

        public void Report(cdGetCardAndSkillDetailSuccess? callback)
        {
            try
            {
                callback?.Invoke(Cards, Skills, RelationCards);
            }
            catch (Exception error)
            {
                // An exception from the callback ends here in the log, so the caller of Report
                // does not see it.
                Log.Exception(error);
            }
        }

        private static CardBaseModel EmptyCard(int type) =>
            LogicUtils.CreateEmptyCardByType((CardType)type) ?? throw new FormatException($"there is no \"card_type\" {type}");

        private static bool AddWhileIdentified(List<CardBaseModel> list, List<CardBaseModel> cards, string complaint)
        {
            // With the ids "a", "" and "c" only the first card is added, and the result is false.
            // An empty list counts as whole.
            list.AddRange(cards.TakeWhile(card => card.PrId != ""));
            bool isWhole = cards.TrueForAll(card => card.PrId != "");
            if (!isWhole)
                Log.Error(complaint);
            return isWhole;
        }
    }
}
