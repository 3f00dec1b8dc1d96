/*
 * Draws a bar for each race from one server reply and reuses the bars between draws. Show sends
 * the request, and Fill lays out the answer if the page is still on show. Bars in use are in
 * _barList and spare ones in _barHideList, parked under HideParent. GetCollectionBar takes a bar
 * out of the spares, so its caller has to put it in _barList, or ParkBars will not find it again.
 */
namespace Arvenhold.Client.Collection;

/// <summary>The hand book's overview: a bar for each race.</summary>
public sealed class SageBookHandBookCardCollectionCtrl : Component
{
    // Races with a lower number are on the left page.
    private const int _halfCount = 3;

    public SceneObject LeftParent = null!, RightParent = null!, HideParent = null!;

    private readonly List<SageBookHandBookCollectionBarCtrl> _barList = [], _barHideList = [];
    private bool _isInShow;

    public void Show()
    {
        // Bars already drawn are left alone. With none drawn, as after a failed request, a further
        // call asks again.
        if (_isInShow && _barList.Count > 0)
            return;
        SceneObject.Active = _isInShow = true;
        RpcClient.For(this).Newest()
            .Rpc(SageBook.Routes + "on_geSageBookHandBookCardCollectionInfo", null, Fill, AlertManager.ShowMini);
    }

    public void Hide()
    {
        ParkBars();
        SceneObject.Active = _isInShow = false;
    }

    public SageBookHandBookCollectionBarCtrl GetCollectionBar()
    {
        if (_barHideList is not [var bar, ..])
            return SageBookHandBookCollectionBarCtrl.GetCollectionBar(HideParent);
        _barHideList.RemoveAt(0);
        return bar;
    }

    private void Fill(object? data)
    {
        // The answer can come after Hide, and must not then fill a page that is no longer shown.
        if (!_isInShow || data is not MessageMap reply)
            return;
        ParkBars();
        var open = (reply.GetValueOrDefault("raceArr") as List<object?> ?? []).ConvertAll(race => ValueText.Of(race));
        foreach (var race in SageBook.Races())
        {
            string key = ValueText.Of((int)race);
            var bar = GetCollectionBar();
            bar.Transform.SetParent(((int)race < _halfCount ? LeftParent : RightParent).Transform, keepWorldPlacement: false);
            bar.Show(race, Count("hadCardCount_KeyRace", key, 0), Count("cardCount_KeyRace", key, 1), !open.Contains(key));
            _barList.Add(bar);
        }

        int Count(string table, string race, int fallback) =>
            (reply.GetValueOrDefault(table) as MessageMap).TryGetValue<int>(race, fallback);
    }

    private void ParkBars()
    {
        _barList.ForEach(bar => bar.Transform.SetParent(HideParent.Transform, keepWorldPlacement: false));
        // The bars are added to the spares before the list is cleared, or they would be lost to
        // reuse.
        _barHideList.AddRange(_barList);
        _barList.Clear();
    }
}
