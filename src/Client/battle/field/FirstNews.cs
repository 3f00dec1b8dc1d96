namespace BattleLogic;

/// <summary>What a player is told of a battle's ways once, when they first matter.</summary>
internal static class FirstNews
{
    public static void Tell(ZrLanguageKey<LangDicBattlefield> text)
    {
        string mark = "Told:" + text;
        if (BattleFieldController.inst is not { IsFighting: true, IsWatched: false } || Cookie.ExistPrivate(mark))
            return;
        Cookie.SetPrivate(mark, "1");
        AlertManager.ShowBattleTip(text.value, Color.Black, Color.White);
    }
}
