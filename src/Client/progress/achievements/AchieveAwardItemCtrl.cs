/*
 * Fills one award entry from a ResData record: a label for its kind, a text for its amount or
 * name, and either a picture or a title badge. GetAchieveAwardItem makes the entry under its
 * parent and Init is then called on it; NameOf supplies the label.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>One award on a detailed row: its kind, and its amount, name or title.</summary>
public sealed class AchieveAwardItemCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/AchieveTip/AchieveAwardItem";

    public RawImage HeadIcon = null!;
    public Text TypeName = null!;
    public Text AwardDesc = null!;
    public SceneObject TitleParent = null!;

    public static AchieveAwardItemCtrl GetAchieveAwardItem(SceneObject parent) =>
        LogicUtils.AddChild<AchieveAwardItemCtrl>(parent, TemplatePath)!;

    public void Init(ResData awardInfo)
    {
        // For a kind that NameOf does not know, the label keeps the text it had.
        NameOf(awardInfo.boxResType)?.FillText(TypeName);
        // Countable kinds show the amount, so 50 gold reads "+50"; named ones show their name. A
        // title leaves this empty, because its badge carries the words.
        AwardDesc.SetText(awardInfo.boxResType switch
        {
            ResType.AchievePoint or ResType.Gold or ResType.Diamond or ResType.Ticket or ResType.CrystalEssence =>
                $"+{awardInfo.count}",
            ResType.Box or ResType.Face or ResType.Flag or ResType.FaceFrame => awardInfo.resName,
            _ => "",
        });

        HeadIcon.SceneObject.Active = false;
        // Each call for a title adds another badge to TitleParent, so an entry expects a single
        // Init.
        if (awardInfo.boxResType == ResType.Title)
            PlayerTitleCtrl.GetTitle(TitleParent, PlayerTitleData.OfReward(awardInfo.Id, awardInfo));
        else
            ZrResourcesHelper.LoadTextureToRawImage(HeadIcon, awardInfo.SmallIconPath);
    }

    private static ZrLanguageKey<LangDicCommon>? NameOf(ResType type) => type switch
    {
        ResType.AchievePoint => LangDicCommon.resAchievePoint,
        ResType.Gold => LangDicCommon.resCoin,
        ResType.Diamond => LangDicCommon.resDiamond,
        ResType.Ticket => LangDicCommon.resTicket,
        ResType.CrystalEssence => LangDicCommon.resCrystalessence,
        ResType.Box => LangDicCommon.resBox,
        ResType.Face => LangDicCommon.resFaceIcon,
        ResType.Title => LangDicCommon.resTitle,
        ResType.Flag => LangDicCommon.resFlage,
        ResType.FaceFrame => LangDicCommon.resFaceFrame,
        _ => null,
    };
}
