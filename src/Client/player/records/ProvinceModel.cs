/*
 * Holds the provinces of the running world and the current one, and parses a province's id, name,
 * cities and camera position from a server record as it is constructed.
 */
namespace Arvenhold.Client.Players;

/// <summary>A province with its cities. For scripts only.</summary>
public sealed class ProvinceModel(string key, MessageMap dicSubProvince, List<object?> lstSubPrinvce_Level)
{
    public int id = RecordReader.ParseInt(key, "a province's id");
    public string name = new RecordReader(dicSubProvince).Text("name");
    public List<int> lstCityId = lstSubPrinvce_Level.ConvertAll(city => RecordReader.ParseInt(city, "a city's id"));
    public Vector3 cameraPosition = PointOf(new RecordReader(dicSubProvince).Text("camera_pos"));
    public int liangcao_explore;

    /// <summary>
    /// The lists are static and would outlive the world, so its end empties them.
    /// </summary>
    static ProvinceModel() => World.Ended += () => (AllProvinces, CurrentProvince) = ([], null);

    public static List<ProvinceModel> AllProvinces { get; private set; } = [];

    public static ProvinceModel? CurrentProvince { get; set; }

    public static ProvinceModel? GetProvinceById(int id)
    {
        // If two provinces share an id, the later one wins. An unknown id is logged and gives
        // null, which callers must expect.
        var found = AllProvinces.FindLast(province => province.id == id);
        if (found == null)
            Log.Error($" can not get province by id = [{id}]");
        return found;
    }

    /// <summary>
    /// Reads a JSON array of numbers: "[1, 2.5, 3]" becomes x = 1, y = 2.5, z = 3.
    /// </summary>
    private static Vector3 PointOf(string json) => new([.. ((List<object?>)MessageJson.Read(json)!).Select(Convert.ToSingle)]);
}
