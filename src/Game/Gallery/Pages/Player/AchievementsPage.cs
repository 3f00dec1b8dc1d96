/*
 * Earns achievements on the local server for a demo player and shows them as rows, as a shared
 * card and in pop-ups. Earn runs inside the server and returns finished client data in the order
 * of Ids, so the first row is 101 and the second entry is 102. The later steps reuse that list and
 * first close what the step before left open.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>The local server's achievements for a player with 30 wins: as rows, level by level, and as others see one.</summary>
public sealed class AchievementsPage : GalleryPage
{
    private static readonly int[] Ids = [101, 102, 103, 301, 401];

    protected override void Build()
    {
        OpenGame();
        var player = DemoPlayer.LogIn(Pilot);
        // The language goes over by name from the client's setting to the server's type; a name
        // unknown there makes Parse throw.
        var all = DemoPlayer.Server.Run(() => Earn(player.PlayerID, Enum.Parse<Language>($"{TextLanguage}")));

        var shelf = Show("Gallery/Player/Shelf");
        var rows = all.ConvertAll(achievement =>
        {
            var row = AchieveItemCtrl.GetAchieveItem(shelf, isSimple: true);
            // Gathers the entries that share this one's AchieveId, itself included, for the row to
            // open as a series.
            var series = all.FindAll(each => each.AchieveId == achievement.AchieveId);
            row.Init(achievement, isSimple: true, isShowArrow: false, series);
            return row;
        });

        Step("open a series", () => rows[0].Click());
        Step("close it", () => Pilot.Click(new Vector2(100, 540)));
        Step("shared card", () => ShareAchieveTipInfoCtrl.GetAchieveShareDialog().Init(new ChatAchieveData
        {
            pidSender = player.PlayerID,
            achieveUniqueId = all[1].Id,
            sendPlayerNickName = player.PlayerNickname,
            sendPlayerFaceId = ValueText.Of(player.FaceID),
            sendPlayerTitle = PlayerTitleData.OfReward("2", all[1].AwardResData[^1]),
        }));
        Step("pop-up", () =>
        {
            // The shared card may already be gone, so Close is clicked only if it is in sight.
            if (Pilot.Sees("Close"))
                Pilot.Click("Close");
            AchieveTipCtrl.GetAchieveShowDialog().Show([all[1]], null);
        });
        Step("several at once", () =>
        {
            Pilot.Click("Buttons/Ok");
            AchieveTipCtrl.GetAchieveShowDialog().Show(all, null);
        });
    }

    private static List<AchieveData> Earn(string pid, Language language)
    {
        var (achievements, rewards) = (DemoPlayer.Server.Get<Achievements>(), DemoPlayer.Server.Get<Rewards>());
        // The wins are counted before anything is described, so the descriptions below already
        // include them.
        achievements.Count(pid, Deed.Win, language, times: 30);
        // The list is built in full here, so all reading from the server happens inside Run and
        // not later in the client.
        return [.. Ids.Select(id => Read(Achievements.Find(id)!))];

        AchieveData Read(Achievement achievement)
        {
            var data = AchieveData.Of(achievements.Describe(pid, achievement, language));
            // The place depends on the player alone, so the entries all carry the same rank.
            data.WorldRank = ValueText.Of(DemoPlayer.Server.Get<AchievementPoints>().Of(pid).Place);
            data.AwardResData = ResBoxSystem.GetInstance().getBoxResData(rewards.Describe(pid, achievement.Awards, language));
            return data;
        }
    }
}
