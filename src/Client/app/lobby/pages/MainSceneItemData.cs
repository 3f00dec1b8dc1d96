using System.Globalization;

namespace Arvenhold.Client.Shell;

/// <summary>One item of the lobby, as the server describes it.</summary>
/// <param name="Id">A <see cref="MainSceneItemType"/>.</param>
/// <param name="Pos">The middle of its name plate, from the middle of the page.</param>
/// <param name="Euler">Not applied.</param>
/// <param name="Scale">Not applied.</param>
/// <param name="BattleId">The stage battle that it opens, or <see cref="NoBattle"/>.</param>
/// <param name="RedPointInfo">See <see cref="BadgeInfo"/>.</param>
public sealed record MainSceneItemData(
    int Id, string Name, Vector3 Pos, Vector3 Euler, Vector3 Scale, string BattleId, BattleModeInfo? ItemBattleMode,
    string RedPointInfo)
{
    public const string NoBattle = "-1";

    public static List<MainSceneItemData> ReadAll(RecordReader mainSceneInfo)
    {
        var battles = BattleModeInfo.ReadAll(new RecordReader(mainSceneInfo["battleInfo"]));
        return RecordList.Read(mainSceneInfo["itemInfo"], "lobby item", item => new MainSceneItemData(
            item.Int("id"), item.Text("name"), Position(item), Vector(item["euler"]) ?? default, Vector(item["scale"]) ?? default,
            item.Text("battle_mode"), battles.Find(battle => battle.Id == item.Text("battle_mode")),
            BadgeInfo.Checked(item.Text("red_point_type"))));
    }

    private static Vector3 Position(RecordReader item) =>
        Vector(item["pos"]) ?? throw new FormatException("\"pos\" must be three numbers.");

    private static Vector3? Vector(object? value)
    {
        string[] pieces = ValueText.Of(value).Split(',');
        return pieces.Length == 3 && Number(pieces[0]) is { } x && Number(pieces[1]) is { } y && Number(pieces[2]) is { } z
            ? new Vector3(x, y, z)
            : null;
    }

    private static float? Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null;
}
