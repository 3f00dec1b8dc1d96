namespace Arvenhold.Client.Social;

public static class MakeFriendUtil
{
    /// <summary>Shows the notice for a reply code of the friends' routes; for any other text, nothing.</summary>
    public static void MakeFriendResponse(string? code)
    {
        var notice = code switch
        {
            "self" => LangDicFriend.hintSelf,
            "exist" => LangDicFriend.hintExist,
            "had apply" => LangDicFriend.hintHadApply,
            "ok" => LangDicFriend.hintApplyOk,
            "self enough" => LangDicFriend.hintSelfEnough,
            "friend enough" => LangDicFriend.hintFriendEnough,
            "your black" => LangDicFriend.hintYourBlack,
            "his black" => LangDicFriend.hintHisBlack,
            "isnot friend" => LangDicFriend.hintIsnotfriend,
            _ => null,
        };
        if (notice != null)
            AlertManager.ShowMini(notice.value);
    }
}
