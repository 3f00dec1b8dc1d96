/*
 * Builds the page that shows what each of two allies won in a battle. ShowDialog matches the
 * players of the local side with the settlement entries by pid and adds one banner per player
 * found. Each banner's Show fills in name and headshot, then adds one icon with a count per
 * resource. Data only flows downwards: the banners and icons keep no reference to the page and
 * report nothing back.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shop;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>The result page of two who have beaten a legend: what each of them has won.</summary>
public sealed class LegendHallFinishDialogCtrl : BaseFinallyDialog
{
    public SceneObject PlayerInfoParent = null!;
    public Text Title = null!;

    public override void ShowDialog(BattleResult battleResult, object? settlementData)
    {
        Title.SetText(LangDicFinallyDialog.fb2v1GetAward);
        // Null, a value of another type and an empty list all end here: the page keeps its title,
        // shows the failure tip and gets no banners.
        if (settlementData is not List<object?> { Count: > 0 } settlement)
        {
            AlertManager.ShowMini(LangDicFinallyDialog.settlementFailTip.value);
            return;
        }

        var (players, entries) = (BattlePlayerManager.inst, settlement.ConvertAll(entry => new RecordReader(entry)));
        // The leader comes first, so that banner is added before the friend's. Either lookup may
        // give null, and OfType drops it below.
        BattlePlayerModel?[] side =
            [players.GetMainPlayerByTeam(players.SelfTeam), players.GetFriendPlayerByTeam(players.SelfTeam)];
        foreach (var player in side.OfType<BattlePlayerModel>())
        {
            // A player whose entry holds no otherRes list still gets a banner, with an empty row
            // of winnings.
            var won = entries.Find(entry => ValueText.Of(entry["pid"]) == player.Pid)["otherRes"] as List<object?>;
            LogicUtils.AddChild<LegendHallFinishDialogItemCtrl>(PlayerInfoParent,
                FinallyDialogManager.Folder + "LegendHallFinishDialogItem")!
                .Show(player, won == null ? [] : ResBoxSystem.GetInstance().getBoxResData(won));
        }
    }

    /// <summary>
    /// Tears nothing down itself; it only hands control to the callback, which may be null.
    /// </summary>
    public override void CloseDialog(ZrCallBackVoid? closeCallBack) => closeCallBack?.Invoke();
}

/// <summary>One ally and their winnings, on a banner that is blue for the side's leader and green for the friend.</summary>
public sealed class LegendHallFinishDialogItemCtrl : Component
{
    public SceneObject HeadShotParent = null!, ResParent = null!;
    public Text PlayerName = null!;

    /// <summary>The banner's left end, its middle and its right end.</summary>
    public RawImage[] BG = [];

    public void Show(BattlePlayerModel player, List<ResData> resources)
    {
        PlayerName.SetText(player.Nickname);
        // Texture names count from 1 while the index counts from 0: piece 0 of a leader's banner
        // loads legendbg_1_B.png, and piece 2 of a friend's loads legendbg_3_G.png.
        foreach (var (index, piece) in BG.Index())
            ZrResourcesHelper.LoadTextureToRawImage(piece,
                $"FinallyDialog/legendbg_{index + 1}_{(player.IsTeamMain ? "B" : "G")}.png");
        PlayerHeadshotCtrl.GetHeadshotAndShow(HeadShotParent, new(
            ValueText.Of(player.FaceId), ValueText.Of(player.FaceFrameId), player.TopCount,
            (PlayerRankLevel)player.PlayerRankLevel));
        foreach (var resource in resources)
        {
            LogicUtils.AddChild<LegendHallFinishDialogResItemCtrl>(ResParent,
                FinallyDialogManager.Folder + "LegendHallFinishDialogResItem")!
                .Show(resource);
        }
    }
}

public sealed class LegendHallFinishDialogResItemCtrl : Component
{
    public Text ResName = null!, ResCount = null!;
    public RawImage ResIcon = null!;

    public void Show(ResData resource)
    {
        ResName.SetText(resource.resName);
        ResCount.SetText($"+{resource.count}");
        // The card face needs both the Card type and a cardInfo. A card resource without cardInfo
        // falls back to SmallIconPath like any other resource.
        ZrResourcesHelper.LoadTextureToRawImage(ResIcon,
            resource is { boxResType: ResType.Card, cardInfo: { } card }
                ? $"CardFaces/cs{card.CardId}.png" : resource.SmallIconPath);
    }
}
