/*
 * Fills two chat entries from their records: a shared deck and a shared chest draw. In both,
 * InitMsg stores the record and writes its texts, and ClickCheck later reads that stored record,
 * so InitMsg has to run before a click can be answered. The deck's click hands the record straight
 * to a dialog, while the chest's click asks the server first and builds the opening effect from
 * its reply.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Social;

/// <summary>A deck that somebody has shared.</summary>
public sealed class CorpsMsgCtrl : Component
{
    public RawImage RaceImg = null!, SkillImg = null!;
    public Text Info = null!, NameText = null!, CountText = null!;

    /// <summary>They point at the sender.</summary>
    public SceneObject LeftArrow = null!, RightArrow = null!;

    private ChatShareCorpsData _data = null!;

    public void InitMsg(ChatShareCorpsData data)
    {
        _data = data;
        RaceImg.Load($"OtherTextures/race_btn_{data.CorpsRace}.png");
        // The lookup both finds the icon and decides visibility: a skill without an entry hides
        // the image, and no path is built from a null name.
        SkillImg.SceneObject.Active = DataDef.SkillIconNameDic.TryGetValue(data.CorpsSkill, out string? icon);
        if (SkillImg.SceneObject.Active)
            SkillImg.Load($"SkillIcons/{icon}");
        Info.SetText(data.content);
        NameText.SetText(data.CorpsName);
        CountText.SetText(data.CorpsCountInfo);
        LeftArrow.Active = !data.IsOwn;
        RightArrow.Active = data.IsOwn;
    }

    private void ClickCheck() => MsgCorpsDetailDialogCtrl.Show(_data);
}

/// <summary>A lucky chest that somebody has shared. A click opens it once more.</summary>
public sealed class LuckValueMsgCtrl : Component
{
    public Text ContentText = null!, LuckValueText = null!;

    private LuckValueShareChatData _data = null!;

    public void InitMsg(LuckValueShareChatData data)
    {
        _data = data;
        ContentText.SetText(data.content);
        LuckValueText.SetText(ValueText.Of(data.LuckValue));
    }

    private void ClickCheck() => RpcClient.For(this).Once().RpcWait(
        "main.logic_lord_token.on_openBoxLuckValueInfo", RecordJson.Write(new ListSerialization<ResCostWithPid>(_data.ResList)),
        reply => OpenBoxEffectCtrl.GetOpenBoxEffect().ShareShow(
            ResBoxSystem.GetInstance().getBoxResData(reply as List<object?>), _data.LuckValue, _data.PlayerNickName,
            _data.ShareTime),
        AlertManager.Show);
}
