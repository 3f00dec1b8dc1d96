/*
 * Checks how cards are fetched from the local server and turned into models, skills and related
 * cards, and how the global cache avoids asking twice. Load sends a batch request and waits for
 * its report; the callbacks fill _cards, _skills and _reports, and Received shows which calls went
 * out. One large test walks through the whole content and checks that its assets exist, while
 * others feed altered records straight to the parser or stub an answer.
 */
using Arvenhold.LocalServer;
using static Arvenhold.Client.Tests.CardSamples;

namespace Arvenhold.Client.Tests;

public class CardLoadingTests : PlayerTest
{
    private const string Details = "main.logic_card.on_getDetails";
    private const string ByRace = "main.logic_card.on_getStaticCardsSimpleInfoByRace";
    private const string ByIds = "main.logic_card.on_getStaticCardsSimpleInfo";

    /// <summary>
    /// Collects success and error callbacks alike, so a test can tell both what was reported and
    /// how often.
    /// </summary>
    private readonly List<string> _reports = [];
    private List<CardBaseModel> _cards = [];
    private List<SkillInfo> _skills = [];

    private static IEnumerable<int> AllIds => new CardCatalogue().All.Select(card => card.Id);

    private static GlobalCardDataManager Cache => GlobalCardDataManager.Inst;

    [Fact]
    public void Every_card_of_the_content_parses_and_has_its_face_model_clips_and_sounds()
    {
        Load(AllIds);

        Assert.Equal(AllIds.Order(), _cards.Select(card => card.CardId).Order());
        // Counts only ordinary cards that the handbook shows and that can be made, which keeps a
        // shrunken catalogue from passing unnoticed.
        Assert.True(
            _cards.Count(card => card is { IsFlashCard: false, HandBookState: CardInHandBookState.ShowAndCanMake }) >= 120);
        Assert.All(_cards, card => AssertFile($"BuildOut/Textures/CardFaces/cs{card.FaceId}.jpg"));
        // Flash cards are left out of the model, clip and sound checks, though their faces were
        // checked above.
        Assert.All(_cards.OfType<ArmyCardModel>().Where(unit => !unit.IsFlashCard), unit =>
        {
            AssertFile($"BuildOut/ArmyAnimator/auto/{unit.ModelRolePath}.glb");
            // The first part of the model path names the folder that also holds the unit's clips.
            string folder = "BuildOut/ArmyAnimator/auto/" + unit.ModelRolePath.Split('/')[0];
            Assert.All([unit.AnimAttack, unit.AnimRun, unit.AnimIssue],
                clip => Assert.NotNull(Assets.Load<AnimationClip>($"{folder}/{clip}.anim")));
            // "0" stands for no sound and has no file to look for.
            Assert.All(new[] { unit.BornSound, unit.SoundAttack, unit.SoundDead }.Where(sound => sound != "0"),
                sound => Assert.NotNull(Assets.Load<AudioClip>(sound)));
            // The product is 0 as soon as either factor is, so a unit that does not attack needs
            // one of them at 0 and an attacking one needs both.
            Assert.Equal(unit.ModeOfAttack == AttackMode.NoAtk, unit.Attack * unit.Agile == 0);
            Assert.True(unit.SightRange >= unit.AttackRange);
        });

        // Must come before GetSkills, which is expected to find the skills of the cards in this
        // pool.
        BattleCardManager.inst.AddToSkillsPool(_skills);
        Assert.All(_cards.SelectMany(card => LogicUtils.GetSkills(card, needClone: true)),
            skill => Assert.NotEmpty(skill!.SkillAffects));
        Assert.All(_cards.OfType<SkillCardModel>(), spell =>
            Assert.True(spell.Skill!.Base.type is SkillBaseType.Summon or SkillBaseType.SummonUnit or SkillBaseType.Rule));

        void AssertFile(string path) => Assert.True(File.Exists(Path.Combine(World.Options.AssetFolder, path)), path);
    }

    [Fact]
    public void A_skill_arrives_as_its_text_says()
    {
        Load([611]);

        var skill = Assert.Single(_skills);
        var (damage, stun) = (skill.SkillAffects[0], skill.SkillAffects[1]);
        Assert.Equal(
            $"{damage.affectParam} damage and a {stun.duration} s stun for all enemies in the area except towers and crystals.\n"
                + "Structures from cards are hit too.",
            skill.skBase!.Desc);
        Assert.Equal((AttributeType.Hp, AttributeChangeType.Sub, DamageType.SkillDamage, 100),
            (damage.attriType, damage.attriChangeType, damage.damageType, damage.hitRatio));
        Assert.Equal((AffectMoveType.AffectMoveDizziness, AffectType.Control, BuffAnchor.Head, true, true),
            (stun.statusMoveType, stun.affectType, stun.buff_anchor, stun.isNegative, stun.isDispelled));
        Assert.Equal("1", skill.skBase.SkillTargets[SkillTargets.FriendsOrEnmies]);
    }

    /// <summary>
    /// A batch holds up to 18 ids: 19 go out as 18 and 1, 40 as 18, 18 and 4. The caller still gets
    /// one report with all the cards.
    /// </summary>
    [Theory]
    [InlineData(18, "18")]
    [InlineData(19, "18 1")]
    [InlineData(40, "18 18 4")]
    public void A_load_goes_out_in_batches_and_reports_once(int count, string batches)
    {
        Load(AllIds.Take(count));

        Assert.Equal(batches, string.Join(' ', Received(Details).Select(call => call["Ids"].Items.Count)));
        Assert.Equal(["loaded"], _reports);
        Assert.Equal(count, _cards.Count);
    }

    [Fact]
    public void A_failed_batch_fails_the_whole_load()
    {
        // The 36 good ids fill two batches and -1 goes alone in a third, yet the only report is an
        // error count of 1. The empty load that follows reports a parameter error.
        Load([.. AllIds.Take(36), -1]);
        Load([]);

        Assert.Equal(["错误数量：1", "ERROR_PARAM"], _reports);
    }

    [Fact]
    public void A_simple_load_asks_for_neither_skills_nor_stories_and_names_no_empty_player()
    {
        Load([107], isSimple: true);

        var sent = Received(Details).Single();
        // Load passes an empty player id, and the key must then be missing from the call, not sent
        // with an empty value.
        Assert.Equal((0, 0, false), (sent.Int("hasSkill"), sent.Int("hasStory"), sent.AsMap().ContainsKey("pId")));
        Assert.IsType<CardBaseModel>(Assert.Single(_cards));
    }

    [Fact]
    public void Skills_and_relation_cards_are_gathered_depth_first_and_cards_without_an_instance_id_dropped()
    {
        var (summoner, nameless, namelessRelation) = (Record(101), Record(107), Record(102));
        nameless["prId"] = namelessRelation["prId"] = "";
        var first = Skill(id: 1);
        first["exCards"] = new List<object?> { Record(201), namelessRelation, Record(301) };
        first["affectSkills"] = new List<object?> { Skill(id: 2), Skill(id: 3) };
        SkillsOf(summoner).AddRange([first, Skill(id: 4)]);

        CardDataManager.ProcessCardListFromRst([nameless, summoner], hasSkill: true, isSimple: false, (cards, skills, related) =>
            _reports.AddRange(Ids(cards), string.Join(' ', skills.Select(skill => skill.ID)), Ids(related)), _reports.Add);

        // Skill 1 comes first, then 12011 from its related card 201, then its affected skills 2
        // and 3, and only then 4. Cards 107 and 102 have an empty prId and are missing from their
        // lists.
        Assert.Equal(["101", "1 12011 2 3 4", "201"], _reports);
        AssertLogged("prid为空，请检查后台处理！");
        AssertLogged("召唤物虚拟了prid");

        static string Ids(List<CardBaseModel> cards) => string.Join(' ', cards.Select(card => card.CardId));
    }

    [Fact]
    public void One_malformed_record_fails_its_list()
    {
        AllowError("卡牌解析出错！");
        Answer("main.logic_card.on_getCardsInfoWithoutPlayerId", Record(101, "{'card_type': 7}"));

        CardDataManager.GetInstence().GetDetailsWithoutPlayer("101", (_, _) => _reports.Add("loaded"), _reports.Add);
        Settle();

        // Assert.Single also rules out a "loaded" beside the error, so the list is never handed
        // over in part.
        Assert.StartsWith("卡牌解析出错！", Assert.Single(_reports));
    }

    [Fact]
    public void Tags_are_sent_once_for_each_card()
    {
        // An empty list neither sends a call nor runs its callback, so "none" must not appear.
        CardDataManager.SetCardNewTag([], false, () => _reports.Add("none"));
        CardDataManager.SetCardNewTag([101, 102, 101], false, () => _reports.Add("cleared"));
        Settle();

        Assert.Equal("101,102", Received("main.logic_card.on_setCardNewTag").Single().Text("cardIds"));
        Assert.Equal(["cleared"], _reports);
    }

    [Fact]
    public void A_race_is_fetched_once_and_its_cards_are_handed_out_as_fresh_models()
    {
        var answers = new List<object?>();
        Cache.GetDataByRace(CardRace.Demons, answers.Add);
        Settle();
        // Answered from the cache within the call itself: the second answer is used below without
        // waiting, and only one request went out.
        Cache.GetDataByRace(CardRace.Demons, answers.Add);

        Assert.Single(Received(ByRace));
        Assert.Equal([401, 411, 418, 8000401, 8000411], Cache.SortCard((List<int>)answers[1]!).Take(5));
        Assert.NotSame(Cache.GetOneCardById(401), Cache.GetOneCardById(401));
        // Flash and normal ids are found from each other in both directions; the answer is -1
        // where the cache knows no counterpart, as for 101, whose race was not fetched here.
        Assert.Equal((8000401, 401, -1),
            (Cache.GetFlashCardByNormalCard(401), Cache.GetNormalCardByFlashCard(8000401), Cache.GetFlashCardByNormalCard(101)));
        Assert.NotNull(Cache.GetCardGetMethod("113"));
    }

    [Fact]
    public void A_known_race_fetches_only_what_is_missing()
    {
        Cache.GetOneCardById(101, _ => { });
        Settle();
        // Ids may come as int, string or long and must end up as the same kind of key.
        Cache.StoreCardId([101, "102", 103L], CardRace.Terrans);

        Cache.GetDataByRace(CardRace.Terrans, ids => _reports.Add(string.Join(' ', (List<int>)ids!)));
        Settle();

        // The first request fetched 101, so the second asks only for 102 and 103, and the ways to
        // get cards are requested the first time only.
        Assert.Equal([102, 103], Received(ByIds)[1]["cardId"].AsInts());
        Assert.Equal([true, false], Received(ByIds).Select(call => call.Bool("needCardGetMethods")));
        Assert.Equal(["101 102 103"], _reports);
    }

    /// <summary>
    /// Waits for the first new report, success or error, and then lets the rest settle so that a
    /// second report would show up too. After an error _cards and _skills keep what the load before
    /// left in them.
    /// </summary>
    private void Load(IEnumerable<int> ids, bool isSimple = false)
    {
        int before = _reports.Count;
        string[] texts = [.. ids.Select(id => $"{id}")];
        CardDataManager.GetInstence().GetCardAndSkillInfosByBatch(texts, "", true, isSimple, true, (cards, skills) =>
        {
            _cards = cards;
            _skills = skills;
            _reports.Add("loaded");
        }, _reports.Add);
        RunUntil(() => _reports.Count > before);
        Settle();
    }
}
