/*
 * Offers what follows a fully shown haul: swapping cards, sending a screenshot and posting to the
 * world chat. OfferExtras decides which buttons appear, from the flags and counts that Show
 * stored. A swap begins in OnClickRefreshBtn, comes back from the chosen card through
 * refreshCardCallBack and ends in Replace, which overwrites the same index in _currentData and
 * _resCardList, so those two lists must stay aligned. _limit and _shareCount go down only after a
 * success is reported.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Shop;

// What can be done once everything is turned: swapping cards, and showing the haul to others.
public sealed partial class OpenBoxEffectCtrl
{
    /// <summary>Holds all the buttons below.</summary>
    public SceneObject Extras = null!;

    public SceneObject RefreshBtn = null!, ShareBtn = null!, ShareWorldBtn = null!;
    public Text RefreshBtnText = null!, RefreshTipText = null!, RefreshLimitText = null!, HadShareCount = null!;

    /// <summary>What is said of the reward for a share.</summary>
    public SceneObject ShareReward = null!;

    /// <summary>Lies over the screen only while its picture is taken.</summary>
    public SceneObject Share2Code = null!;

    private int _limit, _shareCount;
    private bool _openChangeFunc, _openShareToWorldFunc, _clickRefresh, _clickSharedToWorld;

    /// <summary>The first press offers each card's swap, the second closes the screen.</summary>
    public void OnClickRefreshBtn()
    {
        if (_clickRefresh)
        {
            Close();
            return;
        }

        _clickRefresh = true;
        // With FinishBtn hidden, _clickRefresh is what still lets HandleInputOnEnterEvent close
        // the screen.
        FinishBtn.Active = false;
        RefreshTipText.SceneObject.Active = true;
        RefreshBtnText.SetText(LangDicOpenBox.btnChangeOverText);
        _resCardList.ForEach(item => item.ShowEnterChangeModelAnimation());
    }

    public void refreshCardCallBack(ResData data, int idx)
    {
        // Only items with cardInfo can be swapped, and none once Close has begun.
        if (_isClosing || data.cardInfo is not { } card)
            return;
        // Below 1 covers a spent limit as well as a player without refresh cards, since Show keeps
        // the lower of the two.
        if (_limit < 1)
        {
            AlertManager.ShowMini(LangDicOpenBox.cantChangeTip.value);
            return;
        }

        // allResList holds the haul as it stands now, earlier swaps included, because Replace
        // writes each new card into _currentData.
        var request = new MessageMap
        {
            ["boxId"] = _boxId,
            ["cardId"] = data.Id,
            ["rarity"] = (int)card.Rarity,
            ["isFlashCard"] = card.IsFlashCard ? 1 : 0,
            ["allResList"] = RecordJson.Write(new ListSerialization<ResData>(_currentData)),
        };
        // The reply is tied to idx, the card that was pressed. An error leaves that card and the
        // counters as they were.
        RpcClient.For(this).Once()
            .RpcWait("main.logic_lord_token.on_refreshCard", request, reply => Replace(idx, new(reply)), error =>
        {
            AlertManager.Show(error);
            Log.Error(error);
        });
    }

    /// <summary>Without a share kit the picture is only saved, for no reward.</summary>
    public void ShareToWeChat()
    {
        var sharing = App.inst.zrShareSDK;
        if (_shareCount < 1)
        {
            AlertManager.ShowMini(LangDicOpenBox.noSharesLeft.value);
            return;
        }

        // Switched on before the shot so that it is in the picture. OrNull covers a screen that is
        // gone by the time the callback switches it off again.
        Share2Code.Active = true;
        sharing.ShareToWeChatByScreenShot(sharing.HasKit ? OnShared : null, () => Share2Code.OrNull()?.Active = false);

        // The banner hears of either outcome, but a failed share costs nothing and leaves the
        // button in place. After a success the button goes even if shares remain: 3 become 2, and
        // this screen offers no second one.
        void OnShared(bool hasSucceeded)
        {
            HeadBannerBtnGroupCtrl.OnShareFinish(hasSucceeded);
            if (!hasSucceeded)
                return;
            ShareBtn.OrNull()?.Active = false;
            _shareCount--;
        }
    }

    public void OnClickShareToWorld()
    {
        // Set only once the chat reports success, so a failed post can be tried again, while a
        // press after a success posts nothing more.
        if (_clickSharedToWorld)
            AlertManager.ShowMini(LangDicReport.shareSuccessTip.value);
        else
            AlertManager.ShowModal(LangDicOpenBox.shareLuckValueTip.value, ShareToWorld);
    }

    private void OfferExtras()
    {
        // ShareShow sets _isShowShare, which rules out swapping and posting even when the shown
        // chest has a luck value.
        RefreshBtn.Active = _openChangeFunc && !_isShowShare;
        RefreshBtnText.SetText(LangDicOpenBox.btnChangeText);
        ShareWorldBtn.Active = _openShareToWorldFunc && !_isShowShare;
        ShareBtn.Active = _shareCount != 0 && !LogicUtils.IsCloseShareBtn();
        ShareReward.Active = App.inst.zrShareSDK.HasKit;
        HadShareCount.SetText(LangDicOpenBox.leftCountYip.Format(_shareCount));
    }

    private void ShowChangesLeft() => RefreshLimitText.SetText(LangDicOpenBox.leftCountYip.Format(_limit));

    private void Replace(int idx, RecordReader reply)
    {
        // Takes the first entry and demands that it is a card. The check stands before the
        // counters change, so an unusable reply uses up no swap here.
        if (ResBoxSystem.GetInstance().getBoxResData(reply.List("newResInfo")) is not [{ cardInfo: { } card } fresh, ..])
            throw new FormatException("\"newResInfo\" holds no card.");
        // The reply carries the new total, which replaces the old one instead of being added to
        // it.
        _luckValue = reply.Int("luckValue");
        Player.ForceGetLocalPlayer().UserRefreshCount--;
        _limit--;
        ShowChangesLeft();

        // ShareToWorld reads this flag later for isNewCard.
        card.IsNew = fresh.IsNewCard;
        _currentData[idx] = fresh;
        _resCardList[idx].updateNewCardShow(fresh);
        CountLuckTo(_luckValue);
    }

    private void ShareToWorld()
    {
        var player = Player.ForceGetLocalPlayer();
        // An id that is not a whole number is sent as 0, and an item without cardInfo as not new.
        var items = _currentData.ConvertAll(item => new ResCostWithPid
        {
            id = int.TryParse(item.Id, out int id) ? id : 0, num = item.count, type = (int)item.boxResType,
            isNewCard = item.cardInfo?.IsNew == true, pid = player.PlayerID,
        });
        var haul = new MessageMap
        {
            ["resList"] = RecordJson.Write(new ListSerialization<ResCostWithPid>(items)),
            ["nickName"] = player.PlayerNickname,
            ["luckValue"] = _luckValue,
            ["boxId"] = _boxId,
        };
        ChatSystem.GetInstance().SendChatMessage(
            LangDicOpenBox.luckValue.value, ChatChannel.CHANNEL_WORLD, ChatDataType.LuckValue, haul, OnShared, AlertManager.Show);

        void OnShared()
        {
            _clickSharedToWorld = true;
            AlertManager.ShowMini(LangDicReport.shareSuccessTip.value);
        }
    }
}
