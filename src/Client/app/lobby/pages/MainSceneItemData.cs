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
            item.Int("id"), item.Text("name"), Vector(item, "pos"), Vector(item, "euler"), Vector(item, "scale"),
            item.Text("battle_mode"), battles.Find(battle => battle.Id == item.Text("battle_mode")),
            BadgeInfo.Checked(item.Text("red_point_type"))));
    }

    private static Vector3 Vector(RecordReader item, string key) =>
        Array.ConvertAll(item.Text(key).Split(','), piece => float.Parse(piece, CultureInfo.InvariantCulture))
            is [var x, var y, var z]
            ? new Vector3(x, y, z)
            : throw new FormatException($"\"{key}\" must be three numbers.");
}
