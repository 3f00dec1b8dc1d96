using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

public enum AchieveType { Base, Hide }

/// <summary>One level of a series of achievements.</summary>
public sealed class AchieveData
{
    private const string Never = "0";

    /// <summary>This level's own id.</summary>
    public string Id = "0";

    /// <summary>The id that all levels of the series share.</summary>
    public string AchieveId = "0";

    /// <summary>All the points that the player has.</summary>
    public string AchievePoint = "0";

    public string AddAchievePoint = "0";
    public string AchieveName = "";

    /// <summary>Fields joined by ';', of which the first or the second is the count to reach.</summary>
    public string Condition = "";

    public string Progress = "0";
    public string Desc = "";
    public string WorldRank = "0";
    public bool IsShowProgress;

    /// <summary>From 1; also the number of lit stars and of the wreath.</summary>
    public int Level;

    public string IconPath = "";

    /// <summary>When it was earned, ready to be shown.</summary>
    public string FinishTime = Never;

    /// <summary>The awards in the short form that lists of achievements carry.</summary>
    public string AwardDesc = "0";

    /// <summary>A reward list, still unread; null when the record brings none.</summary>
    public object? AwardData;

    public AchieveType Type;

    /// <summary>What a detailed row shows. The list that made the record fills it.</summary>
    public List<ResData> AwardResData = [];

    public bool IsAttained => FinishTime != Never;

    /// <summary>The goal as rows show it. It differs from the pop-up's for a condition of three fields or more.</summary>
    public string GoalOnRow => Condition.Split(';') is [_, var goal] ? goal : Condition.Split(';')[0];

    public string GoalOnPopUp => Condition.Split(';') is [_, var goal, ..] ? goal : Condition;

    public static AchieveData Of(object? data)
    {
        var achievement = new AchieveData();
        achievement.InitWithobject(data);
        return achievement;
    }

    /// <exception cref="FormatException">A required key is missing, or a value does not fit.</exception>
    public void InitWithobject(object? data)
    {
        var record = new RecordReader(data);
        Id = Optional("id");
        AchieveId = Optional("achieveId");
        AchievePoint = Optional("currentAchievePoint");
        AddAchievePoint = Optional("addAchievePoint");
        AchieveName = record.Text("name");
        Condition = record.Text("condition");
        Progress = Optional("progress");
        Desc = record.Text("desc");
        WorldRank = Optional("rank");
        IsShowProgress = record.IsOne("showProgress");
        Level = record.Int("level");
        IconPath = record.Text("iconPath");
        FinishTime = Optional("finishTime");
        AwardDesc = Optional("award");
        AwardData = record["awardInfo"];
        Type = (AchieveType)record.Int("type");

        string Optional(string key) => record.Map.TryGetValue<string>(key, "0");
    }
}

/// <summary>Orders a series by level, the lowest first.</summary>
public sealed class AchieveDataListCompare : IComparer<AchieveData>
{
    public int Compare(AchieveData? a, AchieveData? b) => Nullable.Compare(a?.Level, b?.Level);
}
