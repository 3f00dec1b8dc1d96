/*
 * Fills one page of small controls with fixed samples and then works them step by step. Part finds
 * a control by its path below the page, so _page must be shown before AddTabs, AddDigits or a step
 * uses it. The count-down runs on server time, which Build feeds from the local clock.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>Tabs, decorated names, switches, page dots, the tip box, sprite digits and a count-down.</summary>
public sealed class SmallControlsPage : GalleryPage
{
    private SceneObject _page = null!;

    protected override void Build()
    {
        OpenGame();
        _page = Show("Gallery/Lists/SmallControls");
        var (card, dots) = (Part<SampleCardCtrl>("Pages/Card"), Part<MiniIconCtrl>("Pages/Dots"));
        card.RefreshData(SampleCard.Numbered(0));
        dots.ShowMiniIcon(5);
        AddTabs();
        AddDigits();
        // The number picks both the effect and the text that wears it: effect 2 goes to
        // Tabs/Name2.
        foreach (int effect in (int[])[1, 2])
        {
            var name = Part<Text>($"Tabs/Name{effect}");
            TextEffectSetParamCtrl.SetEffect(effect, name.SceneObject.Add<MagicText>(), name);
        }
        // A switch takes its title from the name of its scene object, so renaming the object
        // changes what is read on the page.
        foreach (var control in _page.GetAllInChildren<SwitchController>())
            control.Title = control.SceneObject.Name;
        // Server time is set anew at this stage of the frame, as no server does it here. The
        // product is cast, not the seconds, so 2.5 seconds become 2500 and not 2000.
        World.Current.On(FrameStage.Loads, () => RpcClient.inst.MainServerTimeMS = (long)(Clock.RealTime * 1000));
        // The number is a moment of server time, not a length, as the later MainServerTime + 3
        // shows: 3725 is one hour, two minutes and five seconds on that clock.
        Part<CountDownCtrl>("Clock").Init(3725);

        Step("choose a tab, flip a switch, turn the page", () =>
        {
            Pilot.Click(_page.GetAllInChildren<TagBtnCtrl>()[1].SceneObject);
            Pilot.Click("Shadows/Off");
            card.RefreshData(SampleCard.Numbered(1));
            dots.SetMiniIconShow(0, 1);
        });
        Step("explain the card", () => Explain(card, LangDicCommon.sceneSagebookCollection.value, PosType.Right));
        Step("a tip at the edge changes sides", () => Explain(Part<CountDownCtrl>("Clock"), "", PosType.Right));
        Step("click elsewhere", () => Pilot.Click(new Vector2(20, 20)));
        Step("count to zero", () =>
        {
            bool hasEnded = false;
            // The callback and the wait share hasEnded, so the step lasts until the count-down
            // reports its end, about three seconds on.
            Part<CountDownCtrl>("Clock").Init(RpcClient.inst.MainServerTime + 3, () => hasEnded = true);
            Pilot.Until("the end of the count", () => hasEnded);
        });
    }

    private static void Explain(Component target, string title, PosType side) => AutoSizeTipBoxCtrl.GetAutoSizeTipBox().Show(
        target.SceneObject.Rect!, title, LangDicLoadingTips.GetLoadedString("TIP_3"), posAnchor: side, useSelectable: true);

    /// <summary>
    /// The exclamation marks check nothing: a wrong path or a missing component shows itself only
    /// as a null failure where the result is used.
    /// </summary>
    private T Part<T>(string path) where T : class => _page.Child(path)!.Get<T>()!;

    private void AddTabs()
    {
        var column = _page.Child("Tabs/Column")!;
        (string Name, string Icon)[] tabs =
        [
            (LangDicCommon.scenePlayerInfo.value, "info_icon"), (LangDicCommon.sceneCorps.value, "card_icon"),
            (LangDicCommon.sceneBattleReport.value, "report_icon"), (LangDicCommon.sceneKnockoutGame.value, "Video_3"),
        ];
        // The first tab starts chosen and the second alone gets "1_3" in place of "0". Icon names
        // must differ, since they are also what Init gets as its first argument.
        foreach (var (index, (name, icon)) in tabs.Index())
            TagBtnCtrl.GetTagBtn(column).Init(icon, name, icon, index == 0, Choose, index == 1 ? "1_3" : "0");
        column.GetInChildren<RedPointCtrl>()!.ShowRedPoint(1);

        // Keeps one tab chosen by deselecting those of another type; it leaves the clicked tab
        // itself alone.
        void Choose(string type) =>
            column.GetAllInChildren<TagBtnCtrl>().FindAll(tab => tab.CurrentType != type).ForEach(tab => tab.Deselect());
    }

    private void AddDigits()
    {
        Draw("Normal", TextType.Normal, "text", "0123456789/%");
        Draw("Level", TextType.Level, "own", "+12.5%/-30");
        Draw("Vip", TextType.Vip, "text", "9876543210");
        Draw("Battle", TextType.Battle, "warning", "0123456789m");
        Draw("Critical", TextType.Battle, "bad", "c-486");

        // The name is the last part of the path below Digits, so it must match an object there.
        // Battle digits are drawn twice, in two colours, under two such names.
        void Draw(string name, TextType type, string color, string text) => Part<DigitContent>("Digits/" + name)
            .SetText(type, 72, -6, DigitContent.PivotType.Left, Theme.Color(color), text);
    }
}
