namespace Arvenhold.Client.Modes;

/// <summary>A chest's grade. The server sends the name.</summary>
public enum PvpBoxLevel { nomarl, huge, rare, epic, legend }

/// <summary>One line of what a chest holds.</summary>
/// <param name="ResId">The name of its picture.</param>
public sealed record PvpBoxAwardDetailData(string ResId, string ResDesc);

/// <summary>A chest in a slot. Times are the server's, in seconds.</summary>
public sealed class PvpBoxAwardData
{
    private const int Hour = 3600;

    /// <summary>Two lines, joined by ';'.</summary>
    public string Name;

    public string UUID, Id, IconName;
    public int GetTime, UnlockTime, OpenTime, TypeIndex;

    /// <summary>The seconds that its whole unlocking takes.</summary>
    public int CountDown;

    /// <summary>Its unlocking has begun.</summary>
    public bool Unlock;

    /// <summary>False for a chest that the player has not yet seen in its slot.</summary>
    public bool Show;

    /// <summary>How many times faster than usual it unlocks; 1 at least.</summary>
    public int Times;

    public ResType OpenResType, DelResType;
    public int DelResNum;
    public List<PvpBoxAwardDetailData> Awards, MustGetAwards;

    /// <summary>Opening early costs that much for that many seconds.</summary>
    private readonly double _openNumberDelta, _openTimeDelta;

    /// <exception cref="FormatException">The record is malformed.</exception>
    public PvpBoxAwardData(RecordReader box)
    {
        box = box.WithoutNulls();
        UUID = box.Text("uuid", "");
        Id = box.Text("id", "0");
        Name = box.Text("name", "");
        GetTime = box.Int("getTime", -1);
        CountDown = box.Int("countDown", -1);
        Show = !box.HasValue("show") || box.Bool("show");
        IconName = box.Text("icon_name", "0") is not "0" and var icon ? icon : "Box_" + Id;
        TypeIndex = Enum.TryParse<PvpBoxLevel>(box.Text("type", ""), out var level) && Enum.IsDefined(level) ? (int)level : 0;
        ReadUnlocking(box);

        var price = box.Record("openConsume");
        OpenResType = (ResType)price.Int("res_type");
        _openNumberDelta = price.Float("number");
        _openTimeDelta = price.Float("time") is > 0 and var seconds ? seconds : 1;
        (DelResType, DelResNum) = box.Ints("delResInfo") is [var type, var amount, ..]
            ? ((ResType)type, amount)
            : throw new FormatException("\"delResInfo\" must be a kind and an amount.");

        string[] contents = box.Text("desc", "").Trim().Split(';');
        Awards = Lines(contents[0]);
        MustGetAwards = Lines(contents is [_, var certain] ? certain : "");
    }

    public string? OpenResPath => RankedAssets.PriceIcon(OpenResType);

    public string? DelResPath => RankedAssets.PriceIcon(DelResType);

    public bool IsReady => Unlock && SecondsLeft <= 0;

    /// <summary>The time left as the clock shows it: under an hourglass it is longer, and runs faster.</summary>
    public string ClockText => ZrUtilTime.ConvertToTime(
        (int)Math.Clamp(Math.Ceiling((OpenTime - RpcClient.inst.MainServerTimeMS / 1000.0) * Times), 0, int.MaxValue));

    /// <summary>The whole time of a locked chest: whole hours, or minutes where those would be none.</summary>
    public string DurationText => CountDown >= Hour
        ? LangDicPvpScene.pvpBoxHoursTxt.Format(CountDown / Hour)
        : LangDicPvpScene.pvpBoxMinutesTxt.Format((CountDown + 59) / 60);

    /// <summary>What the player must have to open it now. Unlike the price shown, it leaves out the speed.</summary>
    public int CheckedPrice => (int)(Math.Ceiling(SecondsLeft / _openTimeDelta) * _openNumberDelta);

    public int ShownPrice => Unlock ? (int)Math.Ceiling(_openNumberDelta * SecondsLeft * Times / _openTimeDelta) : CheckedPrice;

    /// <summary>Between two steps of the clock.</summary>
    public Wait Step => Wait.Seconds(1f / Times);

    private long SecondsLeft => Unlock ? OpenTime - RpcClient.inst.MainServerTime : CountDown;

    public void ReadUnlocking(RecordReader box)
    {
        Unlock = box.Bool("unlock");
        UnlockTime = box.Int("unlockTime", int.MaxValue);
        OpenTime = box.Int("openTime", int.MaxValue);
        Times = Math.Max(1, box.Int("times", 1));
    }

    private static List<PvpBoxAwardDetailData> Lines(string list) =>
    [
        .. from line in list.Split(',')
           let parts = line.Split(':', 2)
           where parts.Length == 2
           select new PvpBoxAwardDetailData(parts[0], parts[1]),
    ];
}
