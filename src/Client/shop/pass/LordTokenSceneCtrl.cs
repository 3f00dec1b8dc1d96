/*
 * Runs the season pass screen from one server reply. OnStart asks for it, and Fill stores the
 * player's standing and the level costs before it draws the header and builds one column per
 * level. The columns hand clicks back to Claim and Unlock, which check what they can locally, ask
 * the server, and on success update the stored standing and the clicked column. A column's index
 * is its place in both _tokenLevelCtrList and _configList, so the two must keep the same order.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <summary>The season pass: a level a column, with an award for everybody and one for the owners of the token.</summary>
public sealed class LordTokenSceneCtrl : ZrBaseScene
{
    private const string Module = "main.logic_lord_token.";
    private const int TokenShopId = 1400, ShopGuideId = 3, Day = 86400, Hour = 3600;

    public GridLayout Container = null!;
    public Slider ProgressBar = null!;
    public Text ProgressTxt = null!, LevelTxt = null!, CountDownContent = null!;
    public SceneObject TokenLog = null!, EffObj = null!;

    private readonly List<TokenLevelAwardCtrl> _tokenLevelCtrList = [];
    /// <summary>
    /// Set by Fill before it builds the columns, so Claim and Unlock, which only columns call, find
    /// it filled.
    /// </summary>
    private PlayerLordTokenData _myTokenData = null!;

    /// <summary>What each row's level costs in stars, and its setting whose third part is the price in diamonds.</summary>
    private List<(int Stars, string Unlock)> _configList = [];

    private bool HasToken => _myTokenData.Token != 0;

    public void OnClickGoBuyToken()
    {
        if (GuideSystem.GetInstance() is { IsInGuideProcess: true, CurrentGuideId: ShopGuideId })
            CallAfter(nameof(GoToMall), 0);
        else
            GoToMall();
    }

    public void OnClickLordTokenDes() => AlertManager.ShowModalWithOnlyOk(LangDicLordToken.lordTokenRule.value, null);

    protected override void OnStart() =>
        RpcClient.For(this).Rpc(Module + "on_getAllLordTokenAwards", null, Fill, Failures.TellAndLog);

    private static void Tell(ZrLanguageKey<LangDicLordToken> key) => AlertManager.ShowMini(key.value);

    private static void OnRefused(string error)
    {
        // An error that is a key of the language table is shown in words; any other goes to the
        // log alone.
        if (LangDicLordToken.Contains(error))
            AlertManager.ShowMini(LangDicLordToken.GetLoadedString(error));
        Log.Warning(error);
    }

    private void GoToMall()
    {
        if (ZrSceneManager.inst.CurSceneData?.cmd != Scenes.MallScene)
            Scenes.Open(Scenes.MallScene, TokenShopId);
    }

    private void Fill(object? data)
    {
        var reply = new RecordReader(data);
        var tokenTrack = reply.List("tokenAwardShow").ConvertAll(TokenResData.Init);
        var normalTrack = reply.List("normalAwardShow").ConvertAll(TokenResData.Init);
        _myTokenData = new PlayerLordTokenData(reply.Record("data"));
        _configList =
            [.. reply.Records("config").Select(row => (row.Int("count"), row.Text("unlock")))];
        // Both calls read _myTokenData, and the header reads _configList too, so they come after
        // those are set.
        initTextData();
        initAllAwards(tokenTrack, normalTrack);

        // Stops at 0 once the season is over. With 200000 seconds left the text gets 2 days, and
        // the 27200 seconds that remain give 7 hours; minutes are dropped.
        long remaining = Math.Max(0, _myTokenData.EndTime - RpcClient.inst.MainServerTime);
        CountDownContent.SetText(LangDicLordToken.timeCountText.Format(remaining / Day, remaining % Day / Hour));
        LogicUtils.SetUI2Gray(TokenLog, !HasToken);
        EffObj.Active = HasToken;
    }

    private void initTextData()
    {
        // Rows count from 0, so Nowlevel is the index of the next level's row. At level 3 of 10,
        // with 4 stars and a cost of 8 in row 3, the text is 4/8 and the bar 0.5. At the last
        // level the last row is shown as fully paid. With no rows the index is -1, which yields a
        // cost of 0 instead of an exception.
        bool isAtEnd = _myTokenData.Nowlevel >= _configList.Count;
        int needed = _configList.ElementAtOrDefault(Math.Min(_myTokenData.Nowlevel, _configList.Count - 1)).Stars;
        int stars = isAtEnd ? needed : _myTokenData.StarCount;
        ProgressTxt.SetText($"{stars}/{needed}");
        ProgressBar.Value = isAtEnd ? 1 : needed > 0 ? (float)stars / needed : 0;
        LevelTxt.SetText(ValueText.Of(_myTokenData.Nowlevel));
    }

    private void initAllAwards(List<TokenResData> tokenTrack, List<TokenResData> normalTrack)
    {
        // Zip pairs the tracks by position and ends with the shorter one, so both lists must be in
        // the same level order.
        foreach (var (index, (token, normal)) in tokenTrack.Zip(normalTrack).Index())
        {
            _tokenLevelCtrList.Add(TokenLevelAwardCtrl.Show(Container.SceneObject));
            _tokenLevelCtrList[^1].Init(index, token, normal, _myTokenData, Claim, Unlock);
        }

        // Opens at the first award that is still to be claimed.
        float pitch = Container.CellSize.X + Container.Spacing.X, width = pitch * _tokenLevelCtrList.Count - Container.Spacing.X;
        // An owner of the token has two tracks to claim, so the one that lags behind decides where
        // the list opens.
        int claimed =
            HasToken ? Math.Min(_myTokenData.GetedLevelNormal, _myTokenData.GetedLevelToken) : _myTokenData.GetedLevelNormal;
        float hidden = Math.Max(0, width - Container.SceneObject.Parent!.Rect!.Width);
        Container.Rect.SizeDelta = Container.Rect.SizeDelta with { X = width };
        // With a pitch of 200 and 5 levels claimed the list moves by 800, past four columns, so
        // the last claimed one stays at the edge with the next beside it. Nothing claimed gives
        // -200, which is raised to 0, and the upper limit keeps the list from scrolling past its
        // end.
        float passed = Math.Clamp(pitch * (claimed - 1), 0, hidden);
        Container.Rect.AnchoredPosition = new Vector2(ZrLanguage.isRightToLeft ? passed : -passed, 0);
    }

    private void Claim(MessageMap request)
    {
        // The row is looked up before the request, so that the reply marks the column that was
        // clicked.
        var (type, row) = ((string)request["type"]!, _tokenLevelCtrList[(int)request["idx"]!]);
        if (type == TokenLevelAwardCtrl.TokenTrack && !HasToken)
            Tell(LangDicLordToken.cantGetBuyFirst);
        else
            RpcClient.For(this).Once().RpcWait(Module + "on_getOneLevelAward", request, OnClaimed, OnRefused);

        void OnClaimed(object? data)
        {
            var reply = new RecordReader(data);
            // The reply names the track whose counter goes up; the counter itself is kept here and
            // not read from the reply.
            if (reply.Text("type") == TokenLevelAwardCtrl.NormalTrack)
                _myTokenData.GetedLevelNormal++;
            else
                _myTokenData.GetedLevelToken++;
            ResBoxSystem.GetInstance().TakeIn(data, "awardsGainForShow");
            row.ShowGetSuccess(type);
        }
    }

    private void Unlock(int idx)
    {
        var (stars, setting) = _configList.ElementAtOrDefault(idx);
        bool hasStars = _myTokenData.StarCount >= stars;
        // The order of the checks decides which tip is seen: sequence first, then the token, then
        // the stars. With Nowlevel 3 only the column of level 4 gets past this one.
        if (_tokenLevelCtrList[idx].Level != _myTokenData.Nowlevel + 1)
            Tell(LangDicLordToken.bySequenceUnlock);
        else if (!HasToken)
            Tell(hasStars ? LangDicLordToken.failTipOpenTomorrow : LangDicLordToken.starsCountTip);
        else
        {
            Player.LocalPlayer.UpdatePlayerData();
            if (hasStars)
                RequestUnlock(idx);
            else if (setting.Split(',') is [_, _, var third, ..] && int.TryParse(third, out int price))
                AlertManager.ShowModal(LangDicLordToken.useDiamondTip.value + third, () => PayToUnlock(idx, price));
        }
    }

    private void PayToUnlock(int idx, int price)
    {
        // The balance is read when the player confirms, not when the dialog opens. Nothing is
        // taken off here, and the request is the same as for an unlock with stars.
        if (Player.LocalPlayer.UserDiamond < price)
            Tell(LangDicLordToken.failTipUnlockLack);
        else
            RequestUnlock(idx);
    }

    private void RequestUnlock(int idx) => RpcClient.For(this).Once().RpcWait(
        Module + "on_unlockTokenLevel", new MessageMap { ["level"] = _myTokenData.Nowlevel + 1 }, data =>
        {
            var reply = new RecordReader(data);
            _myTokenData.StarCount = reply.Int("leftCount");
            _myTokenData.Nowlevel = reply.Int("newLevel");
            initTextData();
            Tell(LangDicLordToken.unlockSuccessTip);
            _tokenLevelCtrList[idx].ShowUnlockSuccess();
            // ShowUnlockSuccess has just lit this column's line, so the one before it must go dark
            // to leave a single marker. For the first column the index is -1, which finds nothing.
            _tokenLevelCtrList.ElementAtOrDefault(idx - 1)?.LineObj.Active = false;
            Player.LocalPlayer.UpdatePlayerData();
        }, OnRefused);
}
