namespace Arvenhold.Client.Modes;

/// <summary>A contestant who can be picked for a bet.</summary>
public sealed class KGGuessPlayerItemCtrl : KGPlayerCard
{
    private const string TemplatePath = KnockoutGameSceneCtrl.Templates + "Guess/KGGuessPlayerItem";

    /// <summary>The whole plaque takes the click, but for the head.</summary>
    public Button Pick = null!;

    private bool _choosed;

    public static KGGuessPlayerItemCtrl CreateItem(SceneObject contentAnchor, KGPlayerStatusData data)
    {
        var item = LogicUtils.AddChild<KGGuessPlayerItemCtrl>(contentAnchor, TemplatePath)!;
        item.ShrinkIntoGroup();
        item.ShowPlayer(data);
        return item;
    }

    public void Guessing() => Pick.Enabled = ChooseBox.Active = true;

    public void Lock() => Pick.Enabled = false;

    public void WaitOpen(KGGuessData bet) => Mark(IsPickedIn(bet) ? true : null);

    public void GuessOpen(KGGuessData bet, List<KGPlayerStatusData> firstTwo, int round) =>
        Mark(IsPickedIn(bet) ? HasPassed(firstTwo, round) : null);

    public void GuessChampionOpen(KGGuessData bet) =>
        Mark(Data.PlayerID == bet.PassPidOne ? Data.In(SeasonStages.Rounds).Point != 0 : null);

    public void OnclickBox()
    {
        _choosed = !_choosed;
        Mark(_choosed ? true : null);
    }

    /// <summary>Empty unless the player is picked.</summary>
    public string GetSelectedPid() => _choosed ? Data.PlayerID : "";

    /// <summary>Whoever stands among the first without ever having played has not passed.</summary>
    private bool HasPassed(List<KGPlayerStatusData> firstOnes, int round) =>
        firstOnes.Contains(Data) && Data.In(round) is not { Point: 0, Time: 0 };
}
