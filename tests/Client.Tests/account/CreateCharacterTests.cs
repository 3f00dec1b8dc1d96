/*
 * Covers the scene in which a newcomer picks a face and a name: the limit on names, the creation
 * request, the random name and the award that precedes the lobby. OpenAsNewcomer logs a guest in,
 * with or without a role on the server, and fills in a name; the tests then script the server's
 * replies and check which scene follows.
 */
namespace Arvenhold.Client.Tests;

public sealed class CreateCharacterTests : LogonTest
{
    private const string Create = "main.logic_player.on_create";
    private const string RandomName = "main.logic_player_information.on_randomName";

    /// <summary>
    /// A Latin letter weighs 1, so 14 fit and 15 do not. A Chinese character weighs 2: 7 make 14
    /// and fit, 8 make 16 and do not. The 16 Persian letters would already break the limit of 14,
    /// so they show that the higher one applies.
    /// </summary>
    [Theory]
    [InlineData(ZrLanguage.Language.en, "a", 0, false)]
    [InlineData(ZrLanguage.Language.en, "a", 14, true)]
    [InlineData(ZrLanguage.Language.en, "a", 15, false)]
    [InlineData(ZrLanguage.Language.cn, "灯", 7, true)]
    [InlineData(ZrLanguage.Language.cn, "灯", 8, false)]
    [InlineData(ZrLanguage.Language.fa, "ش", 16, true)]
    [InlineData(ZrLanguage.Language.ar, "a", 33, false)]
    public void A_name_may_weigh_14_or_32_in_Persian_and_Arabic(
        ZrLanguage.Language language, string letter, int count, bool isRight)
    {
        ZrLanguage.language = language;

        Assert.Equal(isRight, CreateCharacterScene.CheckNameRight(new string(letter[0], count)));
    }

    [Fact]
    public void A_slow_creation_is_sent_once_and_outlasts_the_usual_time_out()
    {
        var scene = OpenAsNewcomer();
        Pilot.Click("Face3");
        Delay(Create, 40);

        scene.OnConfirm();
        // The second confirmation comes while the first is still waiting for its reply, which
        // takes 40 seconds; Single below proves that it sent nothing.
        scene.OnConfirm();
        World.RunSeconds(41);

        var sent = Received(Create).Single();
        Assert.Equal((3, true, "1000"), (sent.Int("faceId"), sent.Bool("isNewPlayer"), sent.Text("vsid")));
        Assert.Equal("Aldith", Player.ForceGetLocalPlayer().PlayerNickname);
    }

    [Fact]
    public void A_role_from_an_earlier_attempt_is_simply_entered()
    {
        OpenAsNewcomer(existingRole: "Earlier").OnConfirm();

        Reach<GuideTrainScene>();
        Assert.Equal("Earlier", Player.ForceGetLocalPlayer().PlayerNickname);
    }

    [Fact]
    public void A_creation_that_leaves_no_role_leads_back_to_the_login()
    {
        // The guest has no role and the creation's reply is empty, so there is nobody to enter the
        // game with.
        Answer(Create, new MessageMap());

        OpenAsNewcomer().OnConfirm();

        Reach<LogonManagerCtrl>();
        AssertNobodyWaits();
    }

    [Fact]
    public void One_random_name_is_asked_for_at_a_time_and_a_reply_without_one_changes_nothing()
    {
        var scene = OpenAsNewcomer();
        Answer(RandomName, new MessageMap());

        scene.GetRandName();
        scene.GetRandName();
        Assert.Single(Received(RandomName));
        Assert.Equal("Aldith", scene.InputName.Value);
        AssertLogged("没有获取到数据");

        // This request can go out because the empty reply has ended the first one.
        Answer(RandomName, "Odo");
        scene.GetRandName();
        RunUntil(() => scene.InputName.Value == "Odo");
    }

    [Fact]
    public void The_award_for_the_training_is_shown_before_the_lobby_opens()
    {
        var scene = OpenAsNewcomer(existingRole: "Earlier");
        // The 12 returned here is the number shown in "Cards X12".
        Answer("main.logic_guideTrain.on_getGuideTrainAward", 12);
        LogonBase.inst.EnterGame(null, _ => scene.GetAward(), Assert.Fail);

        Pilot.WaitFor("\"Cards X12\"");
        Pilot.Wait(1);
        Pilot.Click(new Vector2(300, 540));

        Reach<MainScene>();
    }

    private CreateCharacterScene OpenAsNewcomer(string? existingRole = null)
    {
        // The login comes first, because the scene's requests are made for a logged-in user.
        LogInAsGuest(existingRole);
        var scene = Open<CreateCharacterScene>(Scenes.CreateCharacter, CreateCharacterScene.NewPlayer);
        scene.InputName.Value = "Aldith";
        return scene;
    }
}
