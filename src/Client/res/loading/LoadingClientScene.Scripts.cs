using System.Text;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Res;

// The start-up script and the script package. Neither is touched before its signature has been verified.
public sealed partial class LoadingClientScene
{
    private const string TestScript = "Startup/StartupTest/Startup.lua";
    private const string PackageName = "scripts.zip";
    private const float PackageTimeoutSeconds = 100;

    /// <summary>The package's scripts, under the names of the built-in ones that they replace: "Shop.lua".</summary>
    public static readonly Dictionary<string, string> dicLuas = [];

    private int _retryCount;

    static LoadingClientScene() => World.Ended += dicLuas.Clear;

    /// <param name="onSuccuss">Called once, whatever becomes of the script.</param>
    public void ProcessStartupScript(string luaString, string signature, ZrCallBackVoid onSuccuss)
    {
        Log.Info(luaString);
        SetNetProgress(0.4f, (_retryCount++ == 0 ? ZrLanguageBuiltin.readyToFix : ZrLanguageBuiltin.tryToRepair).value);
        if (AppBuildInfo.buildType == ZrBuildType.Debug)
            RunTestScript();
        else
            RunServerScript(luaString, signature);
        onSuccuss();
    }

    /// <summary>An error of the script is logged, and the game starts without the rest of it.</summary>
    public void DoLuaStartup(string luaText, string flagName)
    {
        if (luaText == "")
            return;
        try
        {
            Startup.inst!.Luaenv.Run(ZrUtilFile.FilterBOM(luaText), flagName);
            AppBuildInfo.isHotFixed = true;
        }
        catch (ScriptException error)
        {
            Log.Error("The start-up script failed, and the game starts all the same", error);
        }
    }

    public void ReadAllLuas(string dir)
    {
        dicLuas.Clear();
        ZrUtilFile.ProcessAllFiles(dir, file =>
        {
            if (!file.EndsWith(".lua.txt", StringComparison.Ordinal))
                return true;
            string name = Path.GetFileName(file).Replace(".txt", "");
            if (!dicLuas.TryAdd(name, ZrUtilFile.FilterBOM(ZrUtilFile.IOReadUTF8(file) ?? "")))
                Log.Error("不能出现同名lua文件：" + name);
            return true;
        });
    }

    private void RunServerScript(string script, string signature)
    {
        SetNetProgress(0.41f, ZrLanguageBuiltin.fixFromNetwork.value);
        try
        {
            SetNetProgress(0.43f, (script == "" ? ZrLanguageBuiltin.noNeedToFix : ZrLanguageBuiltin.performFixFromNetwork).value);
            if (script != "" && !NetSettings.inst.IsSigned(Encoding.UTF8.GetBytes(script), signature))
                throw new InvalidDataException("The start-up script does not carry the operator's signature.");
            DoLuaStartup(script, "url");
        }
        catch (Exception error)
        {
            SetNetProgress(0.43f, ZrLanguageBuiltin.tryFixFailed.value);
            Log.Error("下载启动脚本发生例外，跳过，错误信息：" + error.Message);
        }
    }

    private void RunTestScript()
    {
        if (Assets.Load<TextAsset>(TestScript) is not { Text.Length: > 0 } script)
            return;
        SetNetProgress(0.41f, ZrLanguageBuiltin.fixFromLocal.value);
        Log.Error("注意：开始测试LUA启动脚本，如果不需要，请清空此脚本中的内容：" + TestScript);
        DoLuaStartup(script.Text, TestScript);
    }

    private void DownloadScripts(string luaUrl, string signature)
    {
        string folder = ZrUtilPath.GetDownloadDir() + "/DownloadLuas";
        string archive = $"{folder}/{PackageName}";
        Log.Info($"{luaUrl} -> {archive}");

        // Whatever lies in the folder is read as a script, so nothing may be left in it.
        if (ZrUtilFile.ResetDir(folder) is { } failure)
        {
            RetryBundleInfo(failure);
            return;
        }

        ZrUtilDownloader.inst.WWWDownloadFile(luaUrl, PackageTimeoutSeconds, archive, false, (_, error) =>
        {
            if ((error ?? UnpackScripts(archive, folder, signature)) is { } refusal)
                RetryBundleInfo(refusal);
            else
                CheckBundle();
        }, null);
    }

    /// <returns>Why the package was refused, or null.</returns>
    private string? UnpackScripts(string archive, string folder, string signature)
    {
        if (ZrUtilFile.WebReadBytes(archive) is not { } package)
            return "The script package could not be saved.";
        File.Delete(archive);
        if (!NetSettings.inst.IsSigned(package, signature))
            return "The script package does not carry the operator's signature.";

        try
        {
            BundleFile.Unpack(package, folder);
        }
        catch (Exception error) when (error is InvalidDataException || ZrUtilFile.IsFileFailure(error))
        {
            Log.Error($"The script package could not be unpacked: {error.Message}");
        }
        ReadAllLuas(folder);
        return null;
    }
}
