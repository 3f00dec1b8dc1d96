/*
 * Feeds a chat list one message at a time. The list reads its length through a closure over
 * _count, so raising the count is all that adds a message; OnAddData is called only when the end
 * was in view.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A chat that follows new messages while its end is in view, and keeps still while older ones are read.</summary>
public sealed class ChatListPage : GalleryPage
{
    private ScrollListCtrl _list = null!;
    private int _count = 3;

    protected override void Build()
    {
        OpenGame();
        _list = Show("Gallery/Lists/Chat").GetInChildren<ScrollListCtrl>()!;
        _list.Init(_count, SampleLineCtrl.Lines(() => _count));

        Step("forty messages arrive", () => Receive(40));
        Step("read back while more arrive", () =>
        {
            Pilot.Drag(new Vector2(960, 780), new Vector2(960, 240));
            Receive(10);
        });
        Step("scroll to the newest", () =>
        {
            bool isThere = false;
            _list.ScorllToShowBottom(_count - 1, 10, () => isThere = true);
            Pilot.Until("the newest message", () => isThere);
        });
    }

    private void Receive(int messages)
    {
        for (int i = 0; i < messages; i++)
        {
            // Asked before the count rises, while _count - 1 is still the last message. Asked
            // afterwards, it would be about the newcomer, which cannot have been seen yet.
            bool showsNewest = !_list.isNoRead(_count - 1);
            _count++;
            if (showsNewest)
                _list.OnAddData();
            Pilot.Wait(0.08);
        }
    }
}
