using System.Text;

namespace Arvenhold.Client.Core;

/// <summary>Named JSON tables in memory, and searches for files. For scripts only.</summary>
public static class DataService
{
    public static readonly MessageMap LocalJson = [];

    static DataService() => World.Ended += LocalJson.Clear;

    public static object? GetData(string localName)
    {
        if (!LocalJson.TryGetValue(localName, out var table))
            Log.Error("there id no this config：" + localName);
        return table;
    }

    public static string? GetDataFromJson(string jsonName, int id, int columnIndex)
    {
        var row = (GetData(jsonName) as MessageMap)?.GetValueOrDefault(id.ToString()) as List<object?>;
        return row?.ElementAtOrDefault(columnIndex) is { } cell ? ValueText.Of(cell) : null;
    }

    public static List<object?>? GetDataListFromJson(string jsonName, string id)
    {
        if (GetData(jsonName) is not MessageMap table)
            return null;
        if (!table.TryGetValue(id, out var row))
            Log.Error($"there is no this id :@{jsonName}:{id}");
        return row as List<object?>;
    }

    /// <summary>Always null: the client carries no table of resources, whose records come with the server's replies.</summary>
    public static object? GetResourcesData(int type, int id)
    {
        if (id != 0)
            Log.Error($"err! 没有找到此ID的资源:{type},{id}");
        return null;
    }

    public static void DeleteAllConfigJsons() => DataModule.DeleteAllFiles(ZrUtilPath.GetDownloadDir() + "/jsons/");

    /// <summary>Adds the pictures and JSON files below a folder, each folder's own files first.</summary>
    public static void getAllStreamingFullPathByDigui(string path, List<string> fullPaths)
    {
        fullPaths.AddRange(Directory.GetFiles(path)
            .Where(file => Path.GetExtension(file) is ".png" or ".jpg" or ".bmp" or ".json"));
        foreach (var folder in Directory.GetDirectories(path))
            getAllStreamingFullPathByDigui(folder, fullPaths);
    }

    /// <summary>A build tool: lists the shipped pictures and JSON files in "BuildIn/configs/paths_config.txt".</summary>
    public static void makeAllStreamingFullPath()
    {
        var root = ZrUtilPath.GetStreamAssetsPathWeb();
        var buildOut = root + "/BuildOut";
        var paths = new List<string>();
        getAllStreamingFullPathByDigui(buildOut, paths);
        var list = string.Join('#', paths.Select(path => path[buildOut.Length..]));
        DataModule.WriteToFile(root + "/BuildIn/configs/paths_config.txt", Encoding.UTF8.GetBytes(list));
    }

    /// <summary>The first file of that name, depth first; the empty text when there is none.</summary>
    public static string queryFullPath(string path, string file) => File.Exists($"{path}/{file}")
        ? $"{path}/{file}"
        : Directory.GetDirectories(path).Select(folder => queryFullPath(folder, file)).FirstOrDefault(hit => hit != "", "");
}
