namespace Arvenhold.Client.Shell;

/// <summary>The tag on the tournament's item: which round it is in, and for how much longer.</summary>
public sealed class MainSceneSubItemInfoCtrl : UIComponent
{
    private const string TemplatePath = "BuildOut/SceneTemplates/MainScene/SubItem.prefab";

    private static readonly Vector2 Place = new(-40, 75);

    public Text Name = null!, Tip = null!;

    private int _nextTime;

    public static MainSceneSubItemInfoCtrl CreateSubItem(SceneObject parent, object? rst)
    {
        var tag = LogicUtils.AddChild<MainSceneSubItemInfoCtrl>(parent, TemplatePath, isSetSizeZero: true)!;
        tag.Rect.AnchoredPosition = Place;
        tag._nextTime = (rst as MessageMap).TryGetValue<int>("nextTime");
        tag.Name.SetText(NameOf((rst as MessageMap).TryGetValue<string>("stageId")).value + ":");
        tag.ShowCountDown();

        // Calls by name go on while the page is hidden, so the clock is right when it comes back.
        tag.CallEvery(nameof(ShowCountDown), 1, 1);
        return tag;
    }

    private static ZrLanguageKey<LangDicKnockoutGame> NameOf(string stageId) => stageId switch
    {
        "0" => LangDicKnockoutGame.signupPeriod,
        "2" => LangDicKnockoutGame.groupPeriod,
        "4" => LangDicKnockoutGame.sixteenPeriod,
        "6" => LangDicKnockoutGame.eightPeriod,
        "8" => LangDicKnockoutGame.fourPeriod,
        "10" => LangDicKnockoutGame.finalPeriod,
        "11" => LangDicKnockoutGame.restPeriod,
        _ => LangDicKnockoutGame.pageGuess,
    };

    private void ShowCountDown()
    {
        int left = (int)(_nextTime - RpcClient.inst.MainServerTime);
        Tip.SetText(left > 0 ? ZrUtilTime.ConvertToTime(left) : "");
        Tip.SceneObject.Active = left > 0;
        if (left <= 0)
            CancelCalls();
    }
}
