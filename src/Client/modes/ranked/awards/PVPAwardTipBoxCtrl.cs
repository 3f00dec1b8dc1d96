/*
 * Lists the season's reward for every rank in a dialog. ShowContent splits one packed text into
 * description, ranks, names and remarks, and ShowRankLevelAwardItem joins these by position with
 * the details found under each level. Each entry that can be read becomes a PVPAwardItemCtrl row.
 */
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>What each rank gets when the season ends.</summary>
public sealed class PVPAwardTipBoxCtrl : ZrBaseDialog
{
    public RawImage BG = null!;
    public SceneObject ItemContainer = null!;
    public Text DescText = null!, Tittle = null!;
    public ScrollRectCtrl ScrollCtrl = null!;

    /// <summary>Every call makes a new dialog.</summary>
    public static PVPAwardTipBoxCtrl GetInstance() =>
        LogicUtils.AddChild<PVPAwardTipBoxCtrl>(
            AlertManager.Panel, RankedAssets.Templates + "PVPAwardTipBox", isSetSizeZero: true)!;

    /// <param name="info">Joined by '#': the description; the ranks, as "level_chest"; their names; a remark on each.</param>
    /// <param name="boxDetail">Gold and cards, by level.</param>
    public void ShowContent(string info, string tittle, object? boxDetail)
    {
        string[] parts = info.Split('#');
        DescText.SetText(parts[0]);
        Tittle.SetText(tittle);
        ShowRankLevelAwardItem(At(parts, 1), At(parts, 2), boxDetail, At(parts, 3));
        Transform.SetAsLastSibling();
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
    }

    public void OnClickWindowClose() => HideDialog();

    /// <summary>
    /// A missing part becomes an empty text, so a short configuration still gives rows.
    /// </summary>
    private static string At(string[] texts, int index) => texts.ElementAtOrDefault(index) ?? "";

    private void ShowRankLevelAwardItem(string boxInfo, string LevelName, object? boxDetail, string awardDesc)
    {
        var (ranks, names, remarks) = (boxInfo.Split(';'), LevelName.Split(';'), awardDesc.Split(';'));
        // A mismatch is only logged; the ranks set the number of rows, and surplus names are
        // ignored.
        if (ranks.Length != names.Length)
            Log.Error("奖励信息配置错误");
        foreach (var (i, entry) in ranks.Index())
        {
            string[] key = entry.Split('_');
            // The entry "3_2" takes the details stored under "3" and box type 2. An entry that
            // can't be read gives null and is left out, without stopping the others.
            var row = RecordList.ReadOne(new RecordReader(boxDetail)[key[0]], "season award", details => new RankAwardItemData(
                key[0], At(names, i), (BoxType)RecordReader.ParseInt(At(key, 1), "box type"), details.Text("coin"),
                details.Text("card"), details.List("cardRes"), At(remarks, i), details.Text("boxId")));
            if (row != null)
                PVPAwardItemCtrl.GetItem(ItemContainer).InitItem(row);
        }

        // Comes after the loop, since the scroll area has to take its size from the finished rows.
        ScrollCtrl.SetConnectSizeDelta();
    }
}
