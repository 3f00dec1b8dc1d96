namespace BattleLogic;

/// <summary>What a player is told of a battle's ways once, when they first matter.</summary>
internal static class FirstNews
{
    public static void Tell(ZrLanguageKey<LangDicBattlefield> text)
    {
        string mark = MarkOf(text);
        if (BattleFieldController.inst is not { IsFighting: true, IsWatched: false } || Cookie.ExistPrivate(mark))
            return;
        Cookie.SetPrivate(mark, "1");
        AlertManager.ShowBattleTip(text.value, Color.Black, Color.White);
    }

    /// <summary>The player has found out already.</summary>
    public static void Spare(ZrLanguageKey<LangDicBattlefield> text)
    {
        if (!Cookie.ExistPrivate(MarkOf(text)))
            Cookie.SetPrivate(MarkOf(text), "1");
    }

    private static string MarkOf(ZrLanguageKey<LangDicBattlefield> text) => "Told:" + text;
}
