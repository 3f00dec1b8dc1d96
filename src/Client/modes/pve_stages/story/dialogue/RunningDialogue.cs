using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

internal enum DialoguePhase { Fetching, Talking, Finished }

/// <summary>One dialogue as it runs: its talks, page by page, and those at which awards and answers come.</summary>
internal sealed class RunningDialogue(string id)
{
    private List<DialogueTalkData> _page = [];
    private int _next, _end, _awardsAt;

    public string Id => id;

    public PVEStoryCtrl.ShowStorysCallBack? OnFinished { get; init; }

    /// <summary>Looked up again later: it offers no answers.</summary>
    public bool IsRecalled { get; init; }

    /// <summary>It goes on by itself, and by no click.</summary>
    public bool IsAutomatic { get; set; }

    public bool ClosesItself { get; init; }

    public bool HasAwards { get; set; }

    public List<ResData> Awards { get; set; } = [];

    /// <summary>The talk that shows them.</summary>
    public int AwardsAt
    {
        get => TalkAt(_awardsAt);
        set => _awardsAt = value;
    }

    /// <summary>Extra tips, shown once after the awards.</summary>
    public object? Tips { get; set; }

    public DialoguePhase Phase { get; private set; } = DialoguePhase.Talking;

    /// <summary>The sort id of the talk on screen; 0 before the first.</summary>
    public int Current { get; private set; }

    /// <summary>The talk with answers of its own; 0 for none.</summary>
    public int AnswersAt { get; private set; }

    public bool HasMorePages => Current < _end;

    public bool AwaitsChoice { get; set; }

    /// <summary>The player has skipped ahead, and cannot again until the awards have been seen.</summary>
    public bool HasSkipped { get; set; }

    /// <summary>The talk with the awards is being typed.</summary>
    public bool IsAtAwards { get; set; }

    /// <param name="sortId"><see cref="PVEStoryCtrl.LastTalk"/> for the last one, which is known from the first page on.</param>
    public int TalkAt(int sortId) => sortId == PVEStoryCtrl.LastTalk ? _end : sortId;

    public void AwaitPage()
    {
        _page = [];
        _next = 0;
        Phase = DialoguePhase.Fetching;
    }

    /// <returns>Whether it brought a talk.</returns>
    public bool TakePage(MessageMap? page)
    {
        if (Current == 0)
        {
            _end = page.TryGetValue<int>("endDialogueTalkSortId");
            AnswersAt = page.TryGetValue<int>("optionTalkSortId");
        }
        _page = DialogueTalkData.GetDataListFromRst(page.TryGetValue<List<object?>>("dialogueTalkInfos"));
        Phase = DialoguePhase.Talking;
        return _page.Count > 0;
    }

    /// <summary>The same page can be asked for again.</summary>
    public void MissPage() => Phase = DialoguePhase.Talking;

    /// <summary>Null at the end of a page.</summary>
    public DialogueTalkData? Next()
    {
        if (_next >= _page.Count)
            return null;
        var talk = _page[_next++];
        Current = talk.SortId;
        return talk;
    }

    public void SkipToEnd()
    {
        _next = _page.Count;
        Current = _end;
        AwaitsChoice = false;
    }

    public void Finish() => Phase = DialoguePhase.Finished;
}
