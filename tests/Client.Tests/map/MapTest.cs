namespace Arvenhold.Client.Tests;

/// <summary>A new player whose lobby opens on the story's page.</summary>
public abstract class MapTest : LobbyTest
{
    protected const string MapRoutes = "main.logic_pve_mainscene.", ChapterRoutes = "main.logic_paragraph.";
    protected const string CastRoute = MapRoutes + "on_getMultiRandNameAndPlayerInfo";

    // As after a login, a screen lies below the lobby: without one the way back is never asked for.
    protected MapTest()
    {
        Build("Login");
        Go("Login");
    }

    protected static PVEMainScene Page => PVEMainScene.GetInstance()!;

    protected static PVEMapCtrl Maps => Page.MapCtrl;

    protected static PVELocalMapCtrl Local => Maps.CurrentLocalMap!;

    protected static Vector3 OwnPlace => Local.LocalPlayer!.Transform.LocalPosition;

    protected static string? OpenStage => Page.StageCtrl?.CurrentStageData?.StageId;

    protected static Vector3 PlaceOf(string stageId) => Maps.StageItemDic[stageId].Transform.LocalPosition;

    protected static Vector2 OnScreen(Vector3 mapPoint) =>
        RectTools.WorldToScreen(Local.Transform.PointToWorld(mapPoint), App.inst.defaultCamera);

    protected static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1, $"{actual} is not near {expected}.");

    /// <param name="last">What was shown last; nothing for a player who was never here.</param>
    /// <param name="withRobots">Their tags would stand in the way of clicks.</param>
    protected void OpenPage(string? last, bool withRobots = false)
    {
        if (!withRobots)
            Answer(CastRoute, new MessageMap());
        Cookie.SetPrivate(MainSceneBasePage.LastPageKey, "1");
        if (last != null)
            Cookie.SetPrivate(PVEMap.LastStageKey, last);
        EnterLobby(null);
    }

    protected void SkipTo(string mission)
    {
        TypeOnServer($"story {Me.PlayerID} {mission}");
        Me.UpdatePlayerData();
        Settle();
    }
}
