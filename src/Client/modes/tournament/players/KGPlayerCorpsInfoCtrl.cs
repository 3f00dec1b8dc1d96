/*
 * Opens a dialog on what one player has brought to a season. Show takes up a dialog that is
 * already open, or adds one to the default panel, and hands the player to getData. That fills in
 * name, rank, title and head at once from the data given, then asks the server for the rest.
 * ShowCorps writes the reply into the race slots and the card grid, so a reused dialog keeps the
 * former races and cards until then.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>
/// What a contestant has brought to a season: three peoples with their skills, and the cards for all their decks.
/// </summary>
public sealed class KGPlayerCorpsInfoCtrl : ZrBaseDialog
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Detail/KGPlayerCorpsInfo";

    public RawImage BlurBg = null!, RankIcon = null!;
    public SceneObject PlayerHeadParent = null!, TitleParent = null!, RaceContent = null!;
    public Text PlayerName = null!, RankName = null!;
    public RawImage[] RaceImages = [], SkillImages = [];
    public Text[] RaceNames = [];
    public DeckGrid Cards = null!;

    private PlayerHeadshotCtrl? _head;
    private PlayerTitleCtrl? _title;

    public static KGPlayerCorpsInfoCtrl Show(KGPlayerStatusData data)
    {
        var dialog = GetAllDialogs().Values.OfType<KGPlayerCorpsInfoCtrl>().FirstOrDefault(each => each.IsOpen)
            ?? LogicUtils.AddChild<KGPlayerCorpsInfoCtrl>(ZrBaseApp.inst!.defaultPanel, TemplatePath, isSetSizeZero: true)!;
        dialog.getData(data);
        return dialog;
    }

    public void getData(KGPlayerStatusData data)
    {
        EffectUtils.ShowBlurEffect(null, BlurBg);
        ShowDialog();
        PlayerName.SetText(data.PlayerNickName);
        RankName.SetText(data.RankName);
        PlayerTitleCtrl.ShowTitle(data.TitleData, ref _title, TitleParent);
        // The call above sets _title through the ref, so the alignment has to follow it, and is
        // skipped if there is still no title.
        _title?.SetTitleAlignment(ZrLanguage.isRightToLeft ? PlayerTitleCtrl.SideType.Right : PlayerTitleCtrl.SideType.Left);
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, PlayerHeadParent, data.Head);
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, data.RankIconPath);

        RpcClient.For(this).Newest().Rpc(KnockoutGameSceneCtrl.Routes + "on_getPlayerCorpsInfo",
            new MessageMap { ["playerId"] = data.PlayerID, ["seasonId"] = data.seaSonID },
            reply => ShowCorps(new RecordReader(reply)), AlertManager.Show);
    }

    public void OnClickClose()
    {
        Cards.Clear();
        HideDialog();
    }

    private void ShowCorps(RecordReader reply)
    {
        // The slot is the entry's place in the map, and Take drops entries beyond the last image:
        // with three images a fourth race is ignored. RaceNames and SkillImages are read by the
        // same slot, so they must be at least as long as RaceImages. The map's key also names the
        // picture, so key 2 loads race_btn_2.png.
        foreach (var (slot, (race, entry)) in reply.Record("raceData").Map.Take(RaceImages.Length).Index())
        {
            var people = RecordReader.Of(entry, race);
            RaceNames[slot].SetText(people.Text("name"));
            ZrResourcesHelper.LoadTextureToRawImage(RaceImages[slot], $"OtherTextures/race_btn_{race}.png");
            ZrResourcesHelper.LoadTextureToRawImage(SkillImages[slot], "SkillIcons/" + people.Text("icon"));
        }
        // Only a reply that was read to this point shows the races, so a refused request does not
        // bring up unfilled slots.
        RaceContent.Active = true;
        CardDataManager.ProcessCardListFromRst(reply.List("cardData"), hasSkill: false, isSimple: true,
            (cards, _, _) => Cards.ShowOneByOne(CorpsSystem.GetInstance().SortByCardCost(cards)), null);
    }
}
