/*
 * Builds the reward icons and award rows of the award dialogs from templates, each through a
 * static Show that adds the new object to a given parent. Both row types fill their ItemParent
 * through QQHallAwardItemCtrl.ShowAll. A daily row only displays, while a level row also has a
 * button, whose click it passes to the dialog through a callback. Nothing here removes earlier
 * children, so showing the same award twice adds it twice.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Account;

/// <summary>One reward: its icon and what it is.</summary>
public sealed class QQHallAwardItemCtrl : Component
{
    public const int Large = 1, Small = 2;

    public RawImage Icon = null!;
    public Text Desc = null!;

    public static void Show(SceneObject parent, QQAwardItemInfo resInfo, int size)
    {
        string template = QQAwardDialog.Templates + (size == Large ? "QQHallAwardItem" : "QQBlueAwardItem");
        var item = LogicUtils.AddChild<QQHallAwardItemCtrl>(parent, template)!;
        ZrResourcesHelper.LoadTextureToRawImage(item.Icon, $"ResIcon/Res_128/{resInfo.icon}.png");
        item.Desc.SetText(resInfo.desc);
    }

    /// <summary>
    /// A null award adds nothing, so callers can pass the result of AwardOf unchecked.
    /// </summary>
    public static void ShowAll(SceneObject parent, QQAwardInfoData? award, int size) =>
        award?.AwardList.ForEach(reward => Show(parent, reward, size));
}

/// <summary>What one blue level gets each day.</summary>
public sealed class QQBlueDayAwardParentCtrl : Component
{
    private static readonly Color Even = new(51 / 255f, 75 / 255f, 137 / 255f, 1), Odd = new(29 / 255f, 48 / 255f, 85 / 255f, 1);

    public Image BG = null!, LevelIcon = null!;
    public SceneObject ItemParent = null!;

    public static void Show(SceneObject parent, QQAwardInfoData data, int index)
    {
        var row = LogicUtils.AddChild<QQBlueDayAwardParentCtrl>(parent, QQAwardDialog.Templates + "QQBlueDayAwardParent")!;
        // The index is the row's place in the list, counted from 0, so neighbouring rows alternate
        // in colour.
        row.BG.Color = index % 2 == 0 ? Even : Odd;
        row.LevelIcon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("QQLevel", $"A_{data.BlueLevelLimit}");
        // Grey marks a blue level that the player is still below: at blue level 3, the icons of
        // levels 1 to 3 are coloured and that of 4 is grey.
        row.LevelIcon.IsGrey = Player.ForceGetLocalPlayer().BlueVipLevel < data.BlueLevelLimit;
        QQHallAwardItemCtrl.ShowAll(row.ItemParent, data, QQHallAwardItemCtrl.Small);
    }
}

/// <summary>What a blue member gets for reaching one game level.</summary>
public sealed class QQBlueLevelAwardParentCtrl : Component
{
    public Text Name = null!;
    public QQClaimButton ClaimButton = null!;
    public SceneObject ItemParent = null!;

    private Action _claim = null!;

    /// <param name="nowGetLevel">The level of the award that was claimed last.</param>
    /// <param name="callBack">Gets this row's level when it is to be claimed.</param>
    public static QQBlueLevelAwardParentCtrl Show(
        SceneObject parent, QQAwardInfoData data, int nowGetLevel, ZrCallBackInt callBack)
    {
        var row = LogicUtils.AddChild<QQBlueLevelAwardParentCtrl>(parent, QQAwardDialog.Templates + "QQBlueLevelAwardParent")!;
        var (player, level) = (Player.ForceGetLocalPlayer(), data.GameLevelLimit);
        row.SceneObject.Name = $"Level{level}";
        row._claim = () => callBack(level);
        row.Name.SetText(data.Name);
        // The order of the checks matters: claimed first, then game level, then membership. With
        // 20 claimed last and a member at level 35, rows 10 and 20 are Claimed, 30 is Claimable
        // and 40 is NotReached; without membership, 30 is Unavailable. Several rows can be
        // Claimable together, as the dialog's callback enforces the order of claiming.
        row.ClaimButton.Show(
            nowGetLevel >= level ? QQClaimState.Claimed
            : player.Level < level ? QQClaimState.NotReached
            : player.BlueVipLevel > 0 ? QQClaimState.Claimable
            : QQClaimState.Unavailable);
        QQHallAwardItemCtrl.ShowAll(row.ItemParent, data, QQHallAwardItemCtrl.Small);
        return row;
    }

    /// <summary>The award has been claimed.</summary>
    public void UpdateData() => ClaimButton.Show(QQClaimState.Claimed);

    /// <summary>
    /// Decides by CanGet because a grey button still gets clicks; those only bring up a short
    /// message.
    /// </summary>
    public void OnClickGetBlueLevelAward()
    {
        if (ClaimButton.CanGet)
            _claim();
        else
            AlertManager.ShowMini(LangDicChannels.cannotClaim.value);
    }
}
