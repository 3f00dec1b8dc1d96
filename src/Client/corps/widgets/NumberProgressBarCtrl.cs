namespace Arvenhold.Client.Corps;

/// <summary>One bar of a cost curve, with its count above and its cost below.</summary>
public sealed class NumberProgressBarCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/CorpsManage/NumberProgressBar";

    public Text Num = null!;
    public Image CostIcon = null!, Bar = null!, BarBg = null!;
    public Text TxtCost = null!;

    /// <summary>The share of the tallest bar that stays free above it.</summary>
    public float _maxNumPercent = 0.2f;

    public int CardNumber { get; private set; }

    public static NumberProgressBarCtrl Show(SceneObject parent, string template = TemplatePath) =>
        LogicUtils.AddChild<NumberProgressBarCtrl>(parent, template, isSetSizeZero: true)!;

    /// <param name="maxNum">The largest count of the whole curve.</param>
    /// <param name="maxShownCost">A higher cost is written with a plus.</param>
    /// <param name="raceKeyName">A key of <see cref="LangDicPick"/> to write in place of the cost.</param>
    public void Init(int cost, int num, int maxNum, int maxShownCost, int maxBarHeight, string raceKeyName = "")
    {
        CardNumber = num;
        int height = maxBarHeight * num / (maxNum + Math.Max(1, (int)(_maxNumPercent * maxNum)));
        Bar.Rect.Height = height;
        BarBg.Rect.Height = maxBarHeight;
        Num.SetText(ValueText.Of(num));
        Num.Transform.LocalPosition = new Vector3(0, height + (int)Num.Size / 2, 0);
        TxtCost.SetText(raceKeyName != ""
            ? LangDicPick.GetLoadedString(raceKeyName)
            : ValueText.Of(cost) + (cost > maxShownCost ? "+" : ""));
    }
}
