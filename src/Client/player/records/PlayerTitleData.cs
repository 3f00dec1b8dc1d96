using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Players;

public sealed class PlayerTitleData
{
    public const string NoTitle = "0";

    public string Id = NoTitle;
    public string Name = "";

    /// <summary>0 to 3: chooses the badge's colours, wings and glow.</summary>
    public int Level;

    public static PlayerTitleData? GetPlayerTitleData(object? data)
    {
        if (data == null)
            return null;
        var title = new RecordReader(data);
        return new() { Id = title.Text("titleId"), Name = title.Text("titleName"), Level = title.Int("titleLevel") };
    }

    /// <summary>The form in which chat messages and moves on the map carry a title.</summary>
    public static MessageMap PlayerTitleDataConvertToDic(PlayerTitleData data) =>
        new() { ["titleId"] = data.Id, ["titleName"] = data.Name, ["titleLevel"] = ValueText.Of(data.Level) };

    /// <summary>The title that a reward grants. Its level travels in the reward's tip; without one it is the plainest.</summary>
    public static PlayerTitleData OfReward(string id, ResData reward) =>
        new() { Id = id, Name = reward.resName, Level = int.TryParse(reward.Tip, out var level) ? level : 0 };
}
