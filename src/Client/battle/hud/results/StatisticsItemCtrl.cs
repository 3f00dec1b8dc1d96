/*
 * Shows one card's battle figures as a row of the statistics list. GetItem creates the row from
 * its template, and the public Show fills it again on each call, so a reused row keeps nothing of
 * the card before.
 */
namespace BattleLogic;

public sealed class StatisticsItemCtrl : ScrollBaseItem
{
    public RawImage CardFace = null!;
    public SceneObject MVPIcon = null!;
    public Text CardName = null!, KillNum = null!, Damage = null!, GetDamage = null!, GetRecover = null!;

    public static StatisticsItemCtrl? GetItem(SceneObject parent) =>
        LogicUtils.AddChild<StatisticsItemCtrl>(parent, FinallyShowStatisticsCtrl.Folder + "StatisticsItem.template",
            goName: "StatisticsItem");

    public void Show(StatisticsData data)
    {
        ZrResourcesHelper.LoadTextureToRawImage(CardFace, $"CardFaces/cs{data.FaceId}.jpg");
        // Half the difference between FacePos and the picture's size: with FacePos (300, 400) and
        // a size of (200, 200) the picture lies at (50, 100).
        CardFace.Transform.LocalPosition = ((data.FacePos - CardFace.Rect.Size) / 2).WithZ(0);
        CardName.SetText(data.CardName);
        MVPIcon.Active = data.IsMVP;
        Show(KillNum, data.KillNum);
        Show(Damage, data.Damage);
        Show(GetDamage, data.GetDamage);
        Show(GetRecover, data.GetRecover);
    }

    /// <summary>
    /// A zero is drawn in the secondary text colour, so that figures above it stand out.
    /// </summary>
    private static void Show(Text label, int number)
    {
        label.SetText(ValueText.Of(number));
        label.Color = Theme.Color(number == 0 ? "text-second" : "text");
    }
}
