namespace Arvenhold.Client.UI;

/// <summary>The screen that an unlock notice leads to.</summary>
public enum UnlockSceneType { None = -1, CorpScene, XianZheCity, CorpEditScene, MainScene, BoxPackage }

/// <summary>One notice that a feature or place is now open.</summary>
public sealed class UnlockTipData(string msg, UnlockSceneType sceneType, string unlockName, string iconPath,
    bool isBattleScene, string specialParam, bool isShowEff, bool isShowGuide, string guideId)
{
    public string Msg = msg;
    public UnlockSceneType SceneType = sceneType;
    public string UnlockName = unlockName;
    public string IconPath = iconPath;
    public bool IsBattleScene = isBattleScene;

    /// <summary>An extra argument for the target screen; empty when there is none.</summary>
    public string SpecialParam = specialParam;

    public bool IsShowEff = isShowEff;

    /// <summary>The tutorial <see cref="GuideId"/> follows the notice.</summary>
    public bool IsShowGuide = isShowGuide;

    public string GuideId = guideId;
}
