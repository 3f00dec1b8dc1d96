namespace Arvenhold.Client.Res;

/// <summary>Answers a script's <c>require</c> from the built-in scripts. Dots in a module's name do not select folders.</summary>
public static class ZrLuaLoader
{
    private const string Folder = "BuildIn/Lua/Common/";

    /// <summary>One that finds the built-in modules and may replace the client's methods.</summary>
    public static ScriptEnvironment NewEnvironment()
    {
        var environment = new ScriptEnvironment { MayReplace = type => ZrLuaConfigCallCSharp.ByNameSpace.Contains(type) };
        Init(environment);
        return environment;
    }

    public static void Init(ScriptEnvironment environment) => environment.AddLoader(Load);

    private static (byte[] Text, string FileName)? Load(string name)
    {
        if (name == ScriptEnvironment.BindingModule)
            return null;

        string fileName = name + ".lua";
        if (Assets.Load<TextAsset>(Folder + fileName) is { } script)
            return (ZrUtilFile.FilterBOM(script.Bytes), fileName);
        Log.Error("ERROR! 没有找到文件：" + fileName);
        return null;
    }
}
