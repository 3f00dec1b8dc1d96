/*
 * Puts a story test at a chosen place, by moving the player on the server and then on the client.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>A player somewhere in the story.</summary>
public abstract class PlaceTest : LobbyTest
{
    protected const string Missions = "main.logic_mission.", Places = "main.logic_pve_mainscene.";

    protected static PVEStageCtrl Place => PVEMainScene.GetInstance()!.StageCtrl!;

    protected static PVEStoryCtrl? Window => PVEStoryCtrl.Current;

    protected void Visit(string location, string atMission)
    {
        // The server must have Ann at the mission before the client enters the location.
        TypeOnServer($"story Ann {atMission}");
        StoryVisit.Enter(Pilot, location);
    }

    protected void SkipAndAnswer(string answer)
    {
        Click("Stage/Skip");
        Click($"\"{answer}\"");
    }
}
