namespace BattleLogic;

internal static class ResultBanner
{
    /// <summary>The crest is a picture and the verdict a text, so that it is there in every language.</summary>
    public static void Show(BattleResult result, RawImage crest, Text word)
    {
        string picture = result == BattleResult.Victory ? "resulticonTxt_winnew.png" : "resulticonTxt_losenew.png";
        ZrResourcesHelper.LoadTextureToRawImage(crest, "OtherTextures/" + picture);
        word.SetText(result switch
        {
            BattleResult.Victory => LangDicCommon.victory,
            BattleResult.Draw => LangDicCommon.draw,
            _ => LangDicCommon.fail,
        });
    }
}
