/*
 * Draws one person in a location's list and opens a box about that person on a click. Rows are
 * refilled through RefreshUIPage with whichever person the list assigns, so both fields follow the
 * latest refill.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>A row of the people who are in a location.</summary>
public sealed class CityPeopleItemCtrl : Component
{
    public Text PlayerName = null!, PlayerLv = null!, RankScore = null!, IsOnline = null!, SignatureTip = null!,
        Signature = null!;
    public SceneObject PlayerHeadParent = null!;

    /// <summary>
    /// Passed by reference to ShowHeadShot, so the headshot is held here between refills and can be
    /// handed to the box on a click.
    /// </summary>
    private PlayerHeadshotCtrl? _headShot;
    private PlayerSimpleData _who = null!;

    public static CityPeopleItemCtrl Show(SceneObject parent) =>
        LogicUtils.AddChild<CityPeopleItemCtrl>(parent, PVEMap.DialogTemplates + "CityPeopleItem")!;

    public void RefreshUIPage(CityPerson person)
    {
        _who = person.Who;
        PlayerName.SetText(_who.NickName);
        PlayerLv.SetText(ZrLanguageHelper.Level(person.Level, "LV."));
        RankScore.SetText(person.RankScore);
        IsOnline.SetText(LangDicCommon.onLine);
        SignatureTip.SetText(LangDicCommon.personalSignature);
        Signature.SetText(person.Signature);
        PlayerHeadshotCtrl.ShowHeadShot(ref _headShot, PlayerHeadParent,
            PlayerHeadshotData.InitHeadData(_who.FaceId, _who.FaceFrameId, _who.TopCount, _who.RankLevel), OnClickPeopleItem);
    }

    /// <summary>
    /// Needs an earlier RefreshUIPage, which sets both the person and the headshot.
    /// </summary>
    public void OnClickPeopleItem() => PVEMap.ShowHeadBox(_who, _headShot!);
}
