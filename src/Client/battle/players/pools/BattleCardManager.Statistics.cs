namespace BattleLogic;

// How often, and where, players have played each card in each situation. A factor is one feature of a situation; factor 0
// stands for any situation, and card 0 for any card.
public sealed partial class BattleCardManager
{
    private const double TenThousandths = 10000;

    private readonly Dictionary<int, float> _factorWeights = [];
    private readonly Dictionary<(int Card, int Factor, int Value), int> _playCounts = [];
    private readonly Dictionary<(int Card, int Factor, int Value, int X, int Z), int> _cellCounts = [];

    /// <summary>The statistics have arrived, and the robots play by them.</summary>
    public bool isInitedCardDataForAI { get; set; }

    /// <summary>Until the reply is there, or when it fails, the robots play by the cards' rules.</summary>
    public void InitCardDataForAI(MessageMap? dicBattleCards)
    {
        var decks = (dicBattleCards ?? []).Keys.SelectMany(playerId => GetModelsDicByPlayerId(playerId) ?? []);
        var request = new MessageMap
        {
            ["cardIds"] = decks.Select(card => (object?)card.CardId).Distinct().ToList(),
            ["battleMode"] = (int)_battleMode,
            ["needPlayCardPos"] = false,
        };
        RpcClient.inst.Rpc("battle.logic_statistic.on_getPlayCardCountForAI", request, ReadStatistics, ReportFailure);
    }

    public void UpdatePlayCardFactorWeight(List<object?> factorWeights)
    {
        _factorWeights.Clear();
        foreach (var record in factorWeights.Select(record => new RecordReader(record)))
        {
            if (!BattleSituation.dicPlayCardFactorEnum.TryGetValue(record.Text("factor"), out int factor))
                throw new FormatException($"There is no factor \"{record.Text("factor")}\".");
            _factorWeights[factor] = record.Float("weight");
        }
    }

    /// <param name="cardCounts">Texts of the form "card,factor,value,count".</param>
    public void BuildCardDataForAI(List<object?> cardCounts)
    {
        _playCounts.Clear();
        foreach (int[] row in cardCounts.Select(text => Numbers(text, 4)).Where(row => row[0] != 0))
        {
            _playCounts[(row[0], row[1], row[2])] = row[3];
            _playCounts[(0, row[1], row[2])] = GetPlayCardCount(0, row[1], row[2]) + row[3];
        }

        Dump("dicPlayCardCounts:", cardCounts);
    }

    /// <param name="playPosDatas">Texts of the form "card,factor,value,x;z,count".</param>
    public void BuildCardPosForAI(List<object?> playPosDatas)
    {
        _cellCounts.Clear();
        foreach (int[] row in playPosDatas.Select(text => Numbers(text, 6)))
            _cellCounts[(row[0], row[1], row[2], row[3], row[4])] = row[5];
        Dump("dicPlayPosCounts:", playPosDatas);
    }

    public float GetPlayCardFactorWeight(int factor) => _factorWeights.GetValueOrDefault(factor);

    public int GetPlayCardCount(int cardId, int factor, int factorValue) =>
        _playCounts.GetValueOrDefault((cardId, factor, factorValue));

    public int GetPlayCardPosCount(int cardId, int factor, int factorValue, int x, int z) =>
        _cellCounts.GetValueOrDefault((cardId, factor, factorValue, x, z));

    /// <summary>The share of the card's plays made under this value, in ten-thousandths, times the factor's weight.</summary>
    public int GetWeightOfPlayCard(int cardId, int factor, int factorValue)
    {
        int all = GetPlayCardCount(cardId, 0, 0);
        float weight = GetPlayCardFactorWeight(factor);
        return all != 0 && weight > 0 ? (int)(GetPlayCardCount(cardId, factor, factorValue) * TenThousandths / all * weight) : 0;
    }

    /// <summary>The share of the card's plays under this value that went to the cell, in ten-thousandths.</summary>
    public int GetWeightOfPlayCardPos(int cardId, int factor, int factorValue, int x, int z)
    {
        int all = GetPlayCardCount(cardId, factor, factorValue);
        return all != 0 ? (int)(GetPlayCardPosCount(cardId, factor, factorValue, x, z) * TenThousandths / all) : 0;
    }

    private static int[] Numbers(object? text, int count)
    {
        int[] numbers = [.. ValueText.Of(text).Split(',', ';').Select(field => RecordReader.ParseInt(field, "play statistics"))];
        return numbers.Length >= count ? numbers : throw new FormatException($"\"{text}\" needs {count} numbers.");
    }

    private static void Dump(string title, List<object?> rows)
    {
        if (BattleTestOptions.instance.IsAutoTestAI)
            Log.Info(title + MessageJson.Write(rows));
    }

    private static void ReportFailure(string? error) => Log.Error("获取ai数据失败,err:" + error);

    private void ReadStatistics(object? data)
    {
        try
        {
            var reply = new RecordReader(data);
            UpdatePlayCardFactorWeight(reply.List("factorWeights"));
            BuildCardDataForAI(reply.List("compCountDatas"));
            BuildCardPosForAI(reply.List("compPlayPosDatas"));
            isInitedCardDataForAI = true;
            Log.Info("初始化ai使用的卡牌数据完毕");
        }
        catch (FormatException error)
        {
            ReportFailure(error.Message);
        }
    }
}
