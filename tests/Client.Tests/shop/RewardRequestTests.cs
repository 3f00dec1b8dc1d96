namespace Arvenhold.Client.Tests;

public class RewardRequestTests : PlayerTest
{
    private const string SpendRoute = "main.logic_res.on_doCastRes";

    private readonly List<string> _heard = [];

    private static ResBoxSystem Boxes => ResBoxSystem.GetInstance();

    [Fact]
    public void A_gift_code_shows_its_rewards_one_by_one_then_renews_the_balance_and_then_tells_of_the_achievement()
    {
        var gold = Me.UserGoldCoin;
        Player.UpdatePlayDataEvent += () => _heard.Add("renewed");
        Boxes.GetCDKeyBox("WELCOME", Hear("seen"));

        Assert.Equal(["Gold X300", "Essence X80"], [TakeReward(), TakeReward()]);
        Assert.Empty(_heard);
        Assert.Equal("Scout's chest X1", TakeReward());

        Pilot.WaitFor("\"Redeem a gift code.\"");
        Pilot.Click("Buttons/Ok");
        Assert.Equal("", TakeReward());
        World.RunFrames();

        Assert.False(ZrBaseDialog.IsAnyOpen);
        Assert.Equal((gold + 300, 1), (Me.UserGoldCoin, Me.UserBoxCount));
        Assert.Equal(["seen", "renewed"], _heard);
    }

    [Fact]
    public void Cards_are_shown_on_one_icon_and_shards_on_another()
    {
        Boxes.GetCDKeyBox("MUSTER", null);
        Settle();
        var icons = OnScreen<ShowResDialogCtrl>()!.CardParent.Transform.Children;

        Assert.Equal("Queen Aldith X1", TakeReward());
        Assert.Contains("Sunwing Herald", Pilot.Texts);
        Assert.Single(icons);
        Assert.Equal("Sunwing Herald X2", TakeReward());
        Assert.Equal([false, true], icons.Select(icon => icon.SceneObject.Active));
        Assert.Equal("Odo the Stargazer Shard X5", TakeReward());
    }

    [Fact]
    public void A_cards_own_name_replaces_the_entrys()
    {
        var reply = (MessageMap)Ask("main.logic_res_box.on_getCDKeyBox", Json("{'CDKey': 'MUSTER'}"))!;
        var list = (List<object?>)reply["resInfo"]!;
        ((MessageMap)list[0]!)["name"] = "A card";

        var reward = Boxes.getBoxResData(list)[0];

        Assert.Equal(("Queen Aldith", 107), (reward.resName, reward.cardInfo!.CardId));
    }

    [Theory]
    [InlineData("wrong cdkey", "That code is not valid.")]
    [InlineData("out of stock", "out of stock")]
    public void Whoever_enters_a_code_in_vain_is_told_why(string error, string told)
    {
        Refuse("main.logic_res_box.on_getCDKeyBox", error);

        Boxes.GetCDKeyBox("GUESS", Hear("success"));
        Settle();

        Assert.Contains(told, Pilot.Texts);
        Assert.Empty(_heard);
        AssertLogged(error);
    }

    [Fact]
    public void A_season_box_that_is_not_due_shows_no_reward_and_calls_nothing()
    {
        Boxes.GetSeasonBox(Hear("success"));
        World.RunSeconds(1);

        Assert.Null(OnScreen<ShowResDialogCtrl>());
        Assert.Empty(_heard);
    }

    [Fact]
    public void A_drafts_box_reports_success_after_its_rewards_and_a_refusal_at_once()
    {
        const string route = "main.logic_res_box.on_openConstrucionBox";
        Answer(route, Json("{'boxId': 1, 'boxRes': [{'id': 1, 'resType': 2, 'resNum': 5, 'name': 'Diamonds'}]}"));
        Boxes.OpenConstructionBox("c1", Hear("success"), Hear("failure"));
        Pilot.Click("OpenBoxEffect/TurnAll");
        Pilot.WaitFor("OpenBoxEffect/Finish");
        Assert.Empty(_heard);
        Pilot.Click("OpenBoxEffect/Finish");
        Pilot.WaitUntilGone("OpenBoxEffect");

        Refuse(route, "already open");
        Boxes.OpenConstructionBox("c1", Hear("success"), Hear("failure"));

        Assert.Equal(["c1", "c1"], Received(route).Select(data => data.Text("cmId")));
        Assert.Equal(["success", "failure"], _heard);
        AssertLogged("already open");
    }

    [Theory]
    [InlineData(20, "success", 1)]
    [InlineData(1_000_000, "failure", 1)]
    [InlineData(null, "failure", 0)]
    public void Spending_fails_with_a_tip_when_there_is_nothing_to_pay_or_too_much(int? gold, string outcome, int requests)
    {
        List<ResCommonData> costs = gold is { } price ? [new() { resType = ResType.Gold, id = "1", num = price }] : [];

        ResSystem.DoCostRes(costs, Hear("success"), Hear("failure"));

        Assert.Equal(requests, Received(SpendRoute).Count);
        Assert.Equal([outcome], _heard);
        Assert.Equal(outcome == "failure", Pilot.Texts.Contains(LangDicCommon.resWrongParam.value));
    }

    private ZrCallBackVoid Hear(string what) => () => _heard.Add(what);
}
