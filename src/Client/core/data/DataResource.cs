namespace Arvenhold.Client.Core;

/// <summary>Plain records of JSON maps. For scripts only.</summary>
public static class DataResource
{
    public enum CardSelectType { Select1 = 1, Select5, Select10, MaterialCard }

    public class Model
    {
        public static object? GetObj(string str) => MessageJson.Read(str);

        /// <summary>The record's public fields and properties as JSON.</summary>
        public string ToStr()
        {
            var members = new MessageMap();
            foreach (var field in PublicFields.Of(GetType()))
                members[field.Name] = field.GetValue(this);
            foreach (var property in GetType().GetProperties())
                members[property.Name] = property.GetValue(this);
            return MessageJson.Write(members);
        }
    }

    public sealed class EnvironmentCard(int id, MessageMap jd) : Model
    {
        public int id = id;
        public int level = jd.TryGetValue<int>("level");
        public Vector2 pos = jd["pos"] is List<object?> and [long x, long y, ..] ? new(x, y) : Vector2.Zero;
        public int skill10 = jd.TryGetValue<int>("skill10");
        public int skill5 = jd.TryGetValue<int>("skill5");
    }

    public sealed class GoodsModel(MessageMap dic, int id)
    {
        // Types 3 and 4 are the two kinds of one type.
        public int type = dic.TryGetValue<int>("type") is not 3 and var sent ? sent : 4;
        public int subType = dic.TryGetValue<int>("type") switch { 3 => 1, 4 => 2, _ => -1 };
        public int id = id;
        public string currency = dic.TryGetValue<string>("currency");
        public int price = dic.TryGetValue<int>("price");
        public string mPackageName = dic.TryGetValue<string>("package_name");
        public string image = dic.TryGetValue<string>("image");
        public string describe = dic.TryGetValue<string>("describe");
        public int rechargeDdaobi = dic.TryGetValue<int>("recharge_daobi");
        public int priceCard5 = dic.TryGetValue<int>("price_card5");
        public int priceCard10 = dic.TryGetValue<int>("price_card10");
        public int cardKind = dic.TryGetValue<int>("card_kind");
        public int package_id = dic.TryGetValue<int>("package_id");
    }

    public sealed class InterceptorModel : Model
    {
        public string? MethodName { get; set; }

        public DateTime StartTime { get; set; }

        public DateTime EndTime { get; set; }

        public string? Log { get; set; }

        public string? ModuleName { get; set; }

        public bool IsAuthPass { get; set; }

        public string TimeCost => (EndTime - StartTime).ToString();
    }

    public sealed class ResultModel(bool ret, List<object?> data, int count) : Model
    {
        public int count = count;
        public bool ret = ret;
        public List<object?> data = data;

        public string ToJson() => ret.ToString();
    }
}
