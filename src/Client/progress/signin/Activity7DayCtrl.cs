/*
 * Shows a series of daily gifts and lets the player claim the gift for the current day. Open adds
 * the dialog, OnStart asks the server for the series, and Fill turns the reply into one record and
 * one item per day. Items report clicks to ClickItemCallBack, which sends the claim or shows a
 * short tip. The claim's reply goes to OnSignedIn, which updates the records and items through
 * ShowStates. _itemDataList, _itemList and the reply's arrays share one zero-based day index, so
 * their order must stay the same.
 */
using Arvenhold.Client.Account;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>Seven days of gifts: a click on today's takes it.</summary>
public class Activity7DayCtrl : ZrBaseDialog
{
    private const string Module = "main.logic_activity_7days.", Templates = "BuildOut/SceneTemplates/Activity/7Day/";
    private const float BubbleMargins = 40;

    public RawImage BG = null!, TitleImg = null!;
    public SceneObject SmallItemParent = null!, BigItemParent = null!, EffParent = null!;
    public Text FinalAwardTip = null!, NpcTalk = null!;
    public UIRect NpcTalkBG = null!;

    private List<SigninItemData> _itemDataList = [];
    private List<SigninBaseItemCtrl> _itemList = [];
    /// <summary>
    /// Zero-based like SigninItemData.Day, and replaced by each reply, since ClickItemCallBack
    /// compares the two directly.
    /// </summary>
    private int _today;

    /// <summary>
    /// Subclasses change only these names; both replies are still read by Fill and OnSignedIn, so
    /// they must have the same shape.
    /// </summary>
    protected virtual (string Series, string SignIn) Handlers => ("on_getActivities", "on_playerSignin");

    /// <summary>None leaves the template's own.</summary>
    protected virtual string? TitlePicture => $"Activity/title_{ZrLanguageHelper.PicturedDigit('1')}.png";

    /// <summary>
    /// The logon type picks the template: a Logon4399 gives "PC4399Activity7Days.prefab" in the
    /// same folder, anything else "Activity7Days.prefab".
    /// </summary>
    public static void Open() => LogicUtils.AddSceneObjectChild(
        ZrBaseApp.inst!.defaultPanel, Templates + (LogonBase.inst.OrNull() is Logon4399 ? "PC4399" : "") + "Activity7Days.prefab",
        goName: "Activity7Days", isSetSizeZero: true);

    public void GetSigninData() => RpcClient.For(this).RpcWait(Module + Handlers.Series, null, Fill, Failures.TellAndLog);

    /// <summary>
    /// NotSignin covers today and later days, so the index decides between them. With _today at 2,
    /// a click on day 2 claims the gift, while one on day 4 shows tipNotsignin. The index must lie
    /// within _itemDataList.
    /// </summary>
    public void ClickItemCallBack(int day)
    {
        var state = _itemDataList[day].ItemState;
        if (state == SigninItemState.NotSignin && day == _today)
            Signin();
        else if (state switch
                 {
                     SigninItemState.OutOfDate => LangDicSignIn.tipOutofdate,
                     SigninItemState.HadSignin => LangDicSignIn.tipHadsignin,
                     SigninItemState.NotSignin => LangDicSignIn.tipNotsignin,
                     _ => null,
                 } is { } tip)
            AlertManager.ShowMini(tip.value);
    }

    /// <summary>
    /// The call is made for the local player, not for the dialog as in GetSigninData, because its
    /// reply also matters to the main scene and the player's resources.
    /// </summary>
    public void Signin() =>
        RpcClient.For(Player.LocalPlayer).Once().RpcWait(Module + Handlers.SignIn, null, OnSignedIn, Failures.TellAndLog);

    protected override void OnStart()
    {
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        GetSigninData();
    }

    /// <summary>
    /// The server sends the state as a number that is cast straight to the enum: 0 is OutOfDate, 1
    /// HadSignin and 2 NotSignin. Reordering the enum would change what replies mean.
    /// </summary>
    private static SigninItemState StateAt(RecordReader states, int day) =>
        (SigninItemState)RecordReader.ParseInt(states.Element("stateArr", day), "stateArr");

    /// <summary>The reply describes each card and chest once, and any other resource once for its kind.</summary>
    private static ResData AwardOf(RecordReader awards, string awardId, List<ResData> described)
    {
        // Each award is a list of type, id and count, in that order, found under its award id.
        var (type, id) =
            ((ResType)RecordReader.ParseInt(awards.Element(awardId, 0), awardId), ValueText.Of(awards.Element(awardId, 1)));
        var award = new ResData();
        // Cards and chests must match on type and id, other resources on type alone. The award's
        // own id and count then go onto a copy, since several days may find the same description.
        // A missing description throws.
        ResData.Copy(ref award,
            described.Find(each => each.boxResType == type && (each.Id == id || type is not (ResType.Card or ResType.Box)))
            ?? throw new FormatException($"\"resInfo\" lacks the award {awardId}."));
        award.Id = id;
        award.count = RecordReader.ParseInt(awards.Element(awardId, 2), awardId);
        return award;
    }

    private void Fill(object? data)
    {
        var reply = new RecordReader(data);
        var described = ResBoxSystem.GetInstance().getBoxResData(reply.List("resInfo"));
        _today = reply.Int("today");
        // A day's position in "idArr" is its number and also its index in "stateArr".
        _itemDataList =
        [
            .. reply.List("idArr").Select((id, day) =>
                new SigninItemData(
                    day, AwardOf(reply.Record("returnResDic"), ValueText.Of(id), described)) { ItemState = StateAt(reply, day) }),
        ];
        // _itemDataList has to be assigned first, because ShowItem reads its Count to recognise
        // the last day.
        _itemList = _itemDataList.ConvertAll(ShowItem);
        // An index outside the series gives null here, so no item gets the effect.
        if (_itemList.ElementAtOrDefault(_today) is { } todays)
            StartTask(ShowItemBgEff(todays));
        ShowNpcTalk();
        if (_itemDataList is [.., var last])
            FinalAwardTip.SetText(LangDicSignIn.tipFinalAward.Format(last.Data.resName));
    }

    private SigninBaseItemCtrl ShowItem(SigninItemData day)
    {
        // With seven records, days 0 to 5 become small items and day 6 the big one. A series of
        // one has only the big item.
        var item = day.Day < _itemDataList.Count - 1
            ? SigninBaseItemCtrl.GetItem(SmallItemParent, Templates + "SignItemSmall.prefab")
            : SigninBaseItemCtrl.GetItem(BigItemParent, Templates + "SignItemBig.prefab");
        item.SceneObject.Name = $"Day{day.Day + 1}";
        item.Show(day, ClickItemCallBack);
        return item;
    }

    // Only at the frame's end has the layout put the item in its place.
    private IEnumerator ShowItemBgEff(SigninBaseItemCtrl item)
    {
        yield return TaskWaits.EndOfFrame;

        // Not by way of the screen, on which the opening dialog is still scaled to nothing.
        var place = item.Transform.Parent!.LocalPosition + item.Transform.LocalPosition - EffParent.Transform.LocalPosition;
        // Adding the two local positions holds only while the item's parent is unscaled and has
        // the same parent as EffParent. Dividing by EffParent's scale cancels it for the child: an
        // offset of 100 at scale 0.5 must be set as 200.
        LogicUtils.AddSceneObjectChild(EffParent, "BuildOut/Art/Effect_Q38/ef_ui_lingqu.prefab", 0, "ef_ui_lingqu")
            ?.Transform.LocalPosition = place / EffParent.Transform.LocalScale;
    }

    private void ShowNpcTalk()
    {
        string key = $"TIP_NPC_TALK_{_today}";
        NpcTalk.SetText(LangDicSignIn.Contains(key) ? LangDicSignIn.GetLoadedString(key) : "");
        // The text must be set before its preferred height is read, and the bubble is sized from
        // the result: a preferred height of 59 gives a text of 60 and a bubble of 100.
        NpcTalk.Rect.Height = NpcTalk.PreferredHeight + 1;
        NpcTalkBG.Height = NpcTalk.Rect.Height + BubbleMargins;
        if (TitlePicture != null)
            ZrResourcesHelper.LoadTextureToRawImage(TitleImg, TitlePicture);
    }

    private void OnSignedIn(object? data)
    {
        // The dialog may be gone when the reply arrives. Only its own redraw is skipped then; the
        // main scene and the resources are still updated.
        if (this != null)
            ShowStates(new RecordReader(data).Record("stateInfo"));
        MainScene.GetInstance()?.Update7DayState("2");
        ResBoxSystem.GetInstance().TakeIn(data);
    }

    private void ShowStates(RecordReader states)
    {
        _today = states.Int("today");
        // Take keeps StateAt within a "stateArr" shorter than the series; days beyond it keep
        // their state. Each item is told separately, because small items hold a copy of the
        // record.
        foreach (var (day, item) in _itemDataList.Zip(_itemList).Take(states.List("stateArr").Count))
        {
            day.ItemState = StateAt(states, day.Day);
            item.RefreshState(day.ItemState);
        }
    }
}

/// <summary>The same dialog for the builds of the 4399 channel, whose template carries it instead.</summary>
public sealed class PC4399Activity7DayCtrl : Activity7DayCtrl
{
    protected override (string Series, string SignIn) Handlers => ("PC4399GetActivities", "PC4399PlayerSignin");

    protected override string? TitlePicture => null;
}
