namespace Arvenhold.Client.Corps;

/// <summary>What a player may call a deck, wherever it is named.</summary>
public static class DeckNames
{
    /// <summary>Says what is wrong with a name that will not do.</summary>
    public static bool Accept(string name)
    {
        bool isTooLong = LogicUtils.GetStringWeight(name) > LogicUtils.GetNameMaxWeight(InputStringType.CorpName);
        if (name != "" && !isTooLong)
            return true;
        AlertManager.ShowMini((isTooLong ? LangDicCorps.corpsNameLengthLimitTip : LangDicCorps.corpsNameNullTip).value);
        return false;
    }
}
