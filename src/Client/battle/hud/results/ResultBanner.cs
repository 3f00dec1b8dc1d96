namespace BattleLogic;

internal static class ResultBanner
{
    /// <summary>The crest is a picture and the verdict a text, so that it is there in every language.</summary>
    public static void Show(BattleResult result, RawImage crest, Text word)
    {
        ZrResourcesHelper.LoadTextureToRawImage(
            crest, result == BattleResult.Victory ? "OtherTextures/resulticonTxt_winnew.png" : "OtherTextures/resulticonTxt_losenew.png");
        word.SetText(result switch
        {
            BattleResult.Victory => LangDicCommon.victory,
            BattleResult.Draw => LangDicCommon.draw,
            _ => LangDicCommon.fail,
        });
    }
}
