namespace Arvenhold.Client.Players;

/// <summary>The base of the profile's pages.</summary>
public abstract class PlayerInfoSceneSubPageCtrl : Component
{
    internal const string Routes = "main.logic_player_information.";
    internal const string Templates = "BuildOut/SceneTemplates/PlayerInfo/";

    public enum PageType { NONE, OVERVIEW, CORP, PROPERTY, HEADCOLLEC, CARDBACK, NAMEEFFECT }

    /// <summary>None until the page is first shown.</summary>
    public PageType CurrentPage { get; protected set; }

    protected static bool IsLocal(PlayerModel player) => player.PlayerID == Player.LocalPlayer.PlayerID;
}
