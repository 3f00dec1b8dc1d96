/*
 * Puts something under the pointer or on the screen during a fight, wins the battle at that
 * moment, and gathers which card tips and battle card icons exist before the end, after it and on
 * the result screen. The cases share one timeline and differ in what is hovered, clicked or
 * opened. The gathered text goes to Assert.Fail, so it is read from the failure message.
 */
using Arvenhold.Game.Gallery;
using static Arvenhold.Game.Gallery.HandPilot;

namespace Arvenhold.Client.Tests;

public sealed class ProbeTests : BattleTest
{
    [Theory]
    [InlineData("card")]
    [InlineData("skill")]
    [InlineData("chosen")]
    [InlineData("next")]
    [InlineData("chat")]
    [InlineData("alert")]
    public void End_under_the_pointer(string what)
    {
        if (what == "chosen") BattleSetting.EnableClickPlay = true;
        Fight(new Sparring { Ours = [101, 102, 103, 104, 105, 106] });
        Pilot.Wait(1.5);
        if (what == "card") Pilot.Hover(PointOf(102));
        if (what == "skill") Pilot.Hover(Pilot.Reach($"RaceSkill_{Us.Model.GetRaceSkillInfos()!.ID}"));
        if (what == "chosen") Pilot.Click(PointOf(102));
        if (what == "next") { Us.SetIsShowNextCard(true); Pilot.Wait(0.5); Pilot.Hover(Us.View!.nextAnchor.GetInChildren<CardIconForBattleCtrl>()!.CartRectTransform.ScreenBounds().Center); }
        if (what == "chat") Pilot.Click("BattleChatUI/Chat");
        if (what == "alert") BattleFieldUIController.inst!.OnClickReturn();
        Pilot.Wait(0.5);
        string s = what + ": " + Tips();
        Sparring.Win(Server);
        RunUntil(() => Field.IsBattleCompleted);
        Pilot.Wait(0.5);
        s += "\nwon: " + Tips();
        if (what == "card") { Pilot.Hover(PointOf(103)); Pilot.Wait(0.3); s += "\nhover after: " + Tips(); }
        Pilot.WaitFor("Spoils");
        Pilot.Wait(2);
        s += "\nresult: " + Tips() + "\n" + string.Join(" | ", Pilot.Texts);
        Assert.Fail(s);
    }

    /// <summary>
    /// Names each tip by its parent, then each icon by card id, parent and group alpha, so that an
    /// icon which is present but faded can be told from a visible one.
    /// </summary>
    private static string Tips() => string.Join(", ", App.inst.SceneObject.GetAllInChildren<CardInfoTipCtrl>().Select(t => "tip in " + t.SceneObject.Parent!.Name)
        .Concat(App.inst.SceneObject.GetAllInChildren<CardIconForBattleCtrl>().Select(t => $"{t.Model!.CardId} in {t.SceneObject.Parent!.Name} a{t.SceneObject.Get<AlphaGroup>()!.Alpha}")));
}
