/*
 * Builds two columns of samples, one for the name and one for chat text, and stores what the
 * player picks. Each column remembers its own choice in FillColumn, and a change goes to the local
 * player and to the server.
 */
namespace Arvenhold.Client.Players;

/// <summary>Where the owner of the season pass chooses how their name and their chat lines move.</summary>
public sealed class PlayerInfoNameEffectPageCtrl : PlayerInfoSceneSubPageCtrl
{
    private static readonly int[] Effects = [1, 2, 0];

    public SceneObject NameEffectParent = null!, TextEffectParent = null!;

    public void InitShow()
    {
        // The page type doubles as a mark that the columns are filled, so showing the page again
        // adds no second set.
        if (CurrentPage == PageType.NAMEEFFECT)
            return;

        CurrentPage = PageType.NAMEEFFECT;
        FillColumn(NameEffectParent, Player.LocalPlayer.NameEffectId, OnNameEffectSelect);
        FillColumn(TextEffectParent, Player.LocalPlayer.TextEffectId, OnTextEffectSelect);
    }

    private static void FillColumn(SceneObject column, int current, ZrCallBackInt onChanged)
    {
        var samples = Effects.ToDictionary(id => id, _ => PlayerInfoNameEffectCtrl.GetItem(column));
        foreach (var (id, sample) in samples)
            sample.Init(id, Player.LocalPlayer.HadToken && id == current, Choose);

        // Shared by the column's samples. It changes the captured current, so the next click
        // compares with the latest choice. A stored id outside Effects has no sample to unmark.
        void Choose(int id)
        {
            if (id == current)
                return;
            samples.GetValueOrDefault(current)?.OnDeselect();
            onChanged(current = id);
        }
    }

    /// <summary>
    /// The assignment inside the map sets the effect on the local player as the message is built;
    /// no answer is awaited.
    /// </summary>
    private static void OnNameEffectSelect(int id) => RpcClient.inst.RpcWithoutBack(Routes + "on_updatePlayerNameEffectId",
        new MessageMap { ["nameEffectId"] = ValueText.Of(Player.LocalPlayer.NameEffectId = id) });

    private static void OnTextEffectSelect(int id) => RpcClient.inst.RpcWithoutBack(Routes + "on_updatePlayerTextEffectId",
        new MessageMap { ["textEffectId"] = ValueText.Of(Player.LocalPlayer.TextEffectId = id) });
}
