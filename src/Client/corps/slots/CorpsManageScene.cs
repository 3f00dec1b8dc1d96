/*
 * Lists the player's decks in a ring and lets the player create, edit or delete them. OnStart asks
 * for the decks and LoadCorpsInfo fills the ring. A created deck travels through the static event
 * AddCorpsSucess to OnAddCorpsSuccess, and a click on a slot comes back through
 * CorpsSlotCtrl.SelectCorps. Editing and deleting act on the ring's selected entry.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Corps;

/// <summary>The player's decks as a ring of slots, where they are created, opened and broken up. For scripts only.</summary>
public sealed class CorpsManageScene : ZrBaseScene
{
    /// <summary>
    /// The error by which the server says that the player has no decks. OnStart treats it as an
    /// empty ring and shows no message.
    /// </summary>
    private const string NoDecks = "ERROR_NO_CORPS";

    public ZrGridLayoutGroup contentAnchor = null!;
    public Template SlotTemplate = null!;

    public delegate void OnAddCorpsSuccessHandler(CorpsModel model);

    public static event OnAddCorpsSuccessHandler? AddCorpsSucess;

    public void OnClickAddCorps()
    {
        Log.Info("增加卡组");
        RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + "on_create", null, reply =>
        {
            var deck = new CorpsModel(reply);
            // The deck joins the player's list before the event is raised, so listeners find it
            // there.
            Player.LocalPlayer.CorpsList.Add(deck);
            OnAddSucess(deck);
        }, OnAddFailed);
    }

    public void OnAddSucess(CorpsModel model) => AddCorpsSucess?.Invoke(model);

    public void OnAddFailed(string error)
    {
        Log.Error("Add Corps Failed" + error);
        AlertManager.ShowMini(error);
    }

    public void OnClickEditCorps()
    {
        // Does nothing if the ring has no deck selected.
        if (contentAnchor.SelectedData is CorpsModel deck)
            Scenes.Open(Scenes.CorpsEditScene, ValueText.Of(deck.CorpsId));
    }

    public void OnClickDisbandCorps()
    {
        if (contentAnchor.SelectedData is not CorpsModel deck)
            return;
        // The request and the deck are fixed before the question is asked, so turning the ring in
        // the meantime cannot change which deck is deleted.
        var request = new MessageMap { ["corpsId"] = ValueText.Of(deck.CorpsId) };
        AlertManager.ShowModal(LangDicCorps.confirmBreakUpCorpsTip.value, () =>
            RpcClient.For(this).Once().RpcWait(CorpsSystem.Routes + "on_delete", request, _ =>
            {
                // The list and the ring change after the server has agreed; if it refuses, both
                // stay as they were.
                Player.LocalPlayer.CorpsList.Remove(deck);
                contentAnchor.RemoveChild(deck);
                contentAnchor.Reposition();
            }, AlertManager.ShowMini));
    }

    /// <summary>
    /// Both events are static and outlive the screen, so OnDisabled has to undo exactly what is
    /// subscribed here. Otherwise a closed screen would still be called.
    /// </summary>
    protected override void OnEnabled()
    {
        AddCorpsSucess += OnAddCorpsSuccess;
        CorpsSlotCtrl.SelectCorps += OnSelectCorps;
    }

    protected override void OnDisabled()
    {
        AddCorpsSucess -= OnAddCorpsSuccess;
        CorpsSlotCtrl.SelectCorps -= OnSelectCorps;
    }

    protected override void OnStart()
    {
        Log.Info("初始化卡组管理界面");
        RpcClient.For(this).Rpc(CorpsSystem.Routes + "on_getInfo", null, LoadCorpsInfo, error =>
        {
            if (error == NoDecks)
                contentAnchor.Reposition();
            else
                AlertManager.ShowMini(error);
        });
    }

    public void LoadCorpsInfo(object? rst)
    {
        // Any reply but a list is logged, and the player's decks stay as they were.
        if (rst is not List<object?> records)
        {
            Log.Error("Corps data error");
            return;
        }

        var decks = Player.LocalPlayer.model.CorpsList = records.ConvertAll(record => new CorpsModel(record));
        decks.ForEach(deck => contentAnchor.AddChild(SlotTemplate, deck));
        contentAnchor.Reposition();
    }

    private void OnAddCorpsSuccess(CorpsModel model)
    {
        contentAnchor.AddChild(SlotTemplate, model);
        contentAnchor.SetNewChildAsFirst();
    }

    /// <summary>
    /// Turns the ring to the clicked slot; the index is all that is needed from the event.
    /// </summary>
    private void OnSelectCorps(int index, CorpsModel model, CorpsSlotCtrl ctrl)
    {
        contentAnchor.SelectdIndex = index;
        contentAnchor.Reposition();
    }
}
