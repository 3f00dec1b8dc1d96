/*
 * Builds one chat entry from a record and works out its height for the list around it. ShowMsg
 * places the head, fills the name row, has ShowBody make or refill the part that fits the record's
 * type, and then positions that part and measures the whole. It can run again on the same item, as
 * ShowTranslation does, because head, title and body are kept in fields.
 */
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using BattleLogic;

namespace Arvenhold.Client.Social;

/// <summary>
/// A message of a channel: the sender on the left, or the player on the right, and below the name what was sent.
/// </summary>
public sealed class ChatMsgCtrl : UIComponent
{
    private const string Folder = "BuildOut/SceneTemplates/Chat/";
    private const float HeadX = 520, BodyTop = 82;

    public SceneObject BodyParent = null!;
    public UIRect HeadParent = null!;
    public ChatMsgItemTopInfoCtrl TopInfo = null!;
    public MagicText NameEffect = null!;

    private PlayerHeadshotCtrl? _head;
    private PlayerTitleCtrl? _title;

    /// <summary>What was sent. A record keeps its kind, so it is made once.</summary>
    private Component? _body;

    /// <summary>
    /// Null until the first ShowMsg, so create items through Show.
    /// </summary>
    public ChatBaseData chatData { get; private set; } = null!;

    public static ChatMsgCtrl Show(SceneObject parent, ChatBaseData record)
    {
        var item = LogicUtils.AddChild<ChatMsgCtrl>(parent, Folder + "ChatMsgItem")!;
        item.ShowMsg(record);
        return item;
    }

    public void ShowMsg(ChatBaseData record)
    {
        chatData = record;
        // Mirrors the layout: own messages use positive x, others negative, so the head sits at
        // 520 or -520.
        float side = record.IsOwn ? 1 : -1;
        // The player's own head, and that of a record without a sender id, gets no click handler.
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, HeadParent.SceneObject, record.Sender.Head,
            record.IsOwn || record.pidSender == "" ? null : OnHeadClick);
        HeadParent.AnchoredPosition = HeadParent.AnchoredPosition.WithX(side * HeadX);
        ShowNameRow();
        TopInfo.Translate.Offer(record.IsOwn ? "" : record.content, record.IsTranslated, ShowTranslation);

        var body = ShowBody()?.SceneObject.Rect;
        if (body != null)
        {
            // Anchor and pivot at the top centre make y count down from the parent's top edge,
            // which the height below relies on.
            body.AnchorMin = body.AnchorMax = body.Pivot = new Vector2(0.5f, 1);
            // By default the outer edge lines up with InnerX: a body 300 wide is centred 302 from
            // the middle, so it ends at 452.
            body.AnchoredPosition = _body switch
            {
                TextMsgCtrl => Vector2.Zero,
                CorpsMsgCtrl => new Vector2(side * 70, -45),
                LuckValueMsgCtrl => new Vector2(side * 100, -20),
                _ => new Vector2(side * (ChatMsgItemTopInfoCtrl.InnerX - body.Width / 2), 0),
            };
        }
        // A body 100 high at y -45 reaches 145 down, which gives 227 with BodyTop. Half the head's
        // height is the least that is left below the name row, also when there is no body.
        Rect.Height = BodyTop + Math.Max(body == null ? 0 : body.Height - body.AnchoredPosition.Y, HeadParent.Height / 2);
    }

    /// <summary>
    /// The translation is written into the record itself, so showing that record again keeps it.
    /// The new text may change the height, hence the fresh layout of the list.
    /// </summary>
    private void ShowTranslation(string translated)
    {
        chatData.content = translated;
        chatData.IsTranslated = true;
        ShowMsg(chatData);
        SceneObject.GetInParents<ChatMsgsLayoutCtrl>()?.LayOut();
    }

    private void OnHeadClick() => PlayerHeadBoxCtrl.Show(chatData.Sender, _head!);

    private void ShowNameRow()
    {
        TopInfo.RankKevekIcon.SceneObject.Active = chatData.sendPlayerTittle != "";
        if (TopInfo.RankKevekIcon.SceneObject.Active)
            ZrResourcesHelper.LoadTextureToRawImage(TopInfo.RankKevekIcon, $"RankIcons/{chatData.sendPlayerTittle}.png");
        TopInfo.NationalFlag.SceneObject.Active = !chatData.IsOwn;
        if (TopInfo.NationalFlag.SceneObject.Active)
            TopInfo.NationalFlag.ShowFlag(ValueText.Of(chatData.nationalFlagId));
        TopInfo.NameCtrl.Name.SetText(chatData.sendPlayerNickName);
        // An id of 0 or less switches the effect off and leaves the name as plain text.
        NameEffect.Enabled = chatData.NameEffectId > 0;
        if (NameEffect.Enabled)
            TextEffectSetParamCtrl.SetEffect(chatData.NameEffectId, NameEffect, TopInfo.NameCtrl.Name);
        TopInfo.Time.SetText(ZrUtilTime.CovertToTimeSpanUnitString(chatData.createTime));
        bool hasTitle = PlayerTitleCtrl.ShowTitle(chatData.sendPlayerTitle, ref _title, TopInfo.Title);
        // Has to be last, since SetPos measures the time's text and the title, and skips the width
        // of inactive pieces.
        TopInfo.SetPos(hasTitle, _title, isLeft: !chatData.IsOwn, chatData.BlueVipInfo);
    }

    /// <summary>
    /// A record that fits no case adds nothing; on a new item the result is then null, and ShowMsg
    /// lays out the head and name row alone.
    /// </summary>
    private Component? ShowBody()
    {
        switch (chatData)
        {
            case ChatVsData challenge:
                Body<VsMsgCtrl>("VsMsgItem").InitMsg(challenge);
                break;
            case ChatReportData report:
                Body<ReportMsgCtrl>("ReportMsgItem").InitMsg(report);
                break;
            case LegendHall2V1InviteData invitation:
                Body<LegendHallInviteMsgCtrl>("LegendHallInviteMsgItem").InitMsg(invitation);
                break;
            case ChatShareCorpsData deck:
                Body<CorpsMsgCtrl>("MsgCorpsItem").InitMsg(deck);
                break;
            case LuckValueShareChatData haul:
                Body<LuckValueMsgCtrl>("LuckValueChatItem").InitMsg(haul);
                break;
            case { chatType: ChatDataType.Normal or ChatDataType.Sys or ChatDataType.Achieve }:
                Body<TextMsgCtrl>("TextMsgItem").InitMsg(chatData);
                break;
        }
        return _body;
    }

    /// <summary>
    /// Refills the present body if it is of type T, and otherwise adds a new one without removing
    /// the old. An item must therefore not be given a record of another kind.
    /// </summary>
    private T Body<T>(string template) where T : Component =>
        (T)(_body = _body as T ?? LogicUtils.AddChild<T>(BodyParent, Folder + template)!);
}
