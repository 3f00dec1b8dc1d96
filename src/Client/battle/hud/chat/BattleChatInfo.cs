namespace BattleLogic;

public enum BattleChatInfoType { None = -1, Text, Emoji, Voice }

/// <summary>A preset line, or a voice message that has come.</summary>
/// <param name="ChatInfoId">For a voice message, its file's id.</param>
public sealed record BattleChatInfo(string ChatInfoId, BattleChatInfoType ChatInfoType)
{
    /// <summary>What a phrase's button says.</summary>
    public string ChatInfoName { get; init; } = "";

    public string Emoji { get; init; } = "";

    /// <summary>The words that are shown: one of <see cref="ChatTextList"/>, or what the voice said.</summary>
    public string ChatInfoText { get; init; } = "";

    /// <summary>The wordings of a phrase.</summary>
    public IReadOnlyList<string> ChatTextList { get; init; } = [];

    public Sprite? EmojiSprite => ZrResourcesHelper.LoadSpriteFromContainer("UIBattleAtlas", Emoji);

    /// <exception cref="FormatException">The record is malformed.</exception>
    public static BattleChatInfo Parse(MessageMap map)
    {
        var record = new RecordReader(map);
        var info = new BattleChatInfo(record.Text("id"), (BattleChatInfoType)record.Int("type"));
        return info.ChatInfoType switch
        {
            BattleChatInfoType.Text => info with
            {
                ChatInfoName = record.Text("chat_name"),
                ChatTextList = [record.Text("chat_text1"), record.Text("chat_text2"), record.Text("chat_text3")],
            },
            BattleChatInfoType.Emoji => info with { Emoji = record.Text("emoji") },
            _ => info,
        };
    }

    /// <summary>How the line travels. The sender draws a phrase's wording, so that both sides read the same.</summary>
    public string DrawInfoIds() => ChatTextList.Count > 0 ? $"{ChatInfoId};{Chance.Range(0, ChatTextList.Count)}" : ChatInfoId;
}
