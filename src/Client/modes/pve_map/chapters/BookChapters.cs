namespace Arvenhold.Client.Modes;

/// <summary>The kind of a row in the story book's catalogue.</summary>
public enum ChapterType { Paragraph, MainChapter, SubChapter, Mission }

/// <summary>A chapter, as the book's tabs name it.</summary>
public sealed record MainChapterData(
    string MainChapterID, string MainOrderTitle, string MainChapterTitle = "", string MainChapterContent = "")
{
    /// <summary>For scripts only.</summary>
    public static MainChapterData Parse(MessageMap? dic) =>
        new(dic.TryGetValue<string>("id", "0"), dic.TryGetValue<string>("order_title"), dic.TryGetValue<string>("title"),
            dic.TryGetValue<string>("content"));
}

/// <summary>A chapter, as its first page in the book shows it.</summary>
public sealed record ParagraphSageBookData(string ParagraphId, string Title, string Content)
{
    public static ParagraphSageBookData Parse(MessageMap? dic) =>
        new(dic.TryGetValue<string>("id"), dic.TryGetValue<string>("title"), dic.TryGetValue<string>("content"));
}

/// <summary>A part of a chapter, which has a page of the book to itself.</summary>
public sealed record PageChapterData(
    string ParagraphTitle, string SubChapterOrderTitle, string SubChapterTitle, string SubChapterDesc, string SubChapterImg,
    int SubChapterId, bool IsFinish)
{
    public static PageChapterData Parse(MessageMap? dic, string mainOrderTitle, string mainTitle) => new(
        mainTitle, dic.TryGetValue<string>("orderTitle"), dic.TryGetValue<string>("chapterTitle"),
        dic.TryGetValue<string>("desc"), dic.TryGetValue<string>("img"), dic.TryGetValue<int>("id"),
        dic.TryGetValue<bool>("isFiish"));
}
