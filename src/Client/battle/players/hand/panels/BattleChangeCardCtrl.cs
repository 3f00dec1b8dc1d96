namespace BattleLogic;

/// <summary>
/// A panel that counts the exchanges of an opening hand, and the seconds for them. Its owner deals the cards. For scripts only.
/// </summary>
public sealed class BattleChangeCardCtrl : Component
{
    public Text txtTime = null!, txtInfo = null!;

    private int _changeChance = 3, _curTime = 15;

    /// <summary>An exchange was granted.</summary>
    public event Action? Exchanged;

    /// <summary>The player is content, or the time is up.</summary>
    public event Action? Confirmed;

    public void OnClickChangeCard()
    {
        if (_curTime <= 0)
            return;
        if (_changeChance < 1)
        {
            txtInfo.SetText(Red(LangDicBattlefield.changeNoneLeft.value));
            return;
        }

        txtInfo.SetText(--_changeChance == 0
            ? Red(LangDicBattlefield.changeUsedUp.value)
            : LangDicBattlefield.changesLeft.Format(Red(ValueText.Of(_changeChance))));
        Listeners.Raise(Exchanged);
    }

    public void OnClickOk() => Listeners.Raise(Confirmed);

    public IEnumerator countDown()
    {
        while (_curTime >= 1)
        {
            yield return Wait.Seconds(1);
            txtTime.SetText(ValueText.Of(--_curTime));
        }
        txtInfo.SetText(LangDicBattlefield.changeTimeUp);
        OnClickOk();
    }

    private static string Red(string text) => ZrLanguageHelper.GetStringWithColor(text, "#ff0000");
}
