/*
 * Holds one letter's text parts, gift flags and time of receipt in plain fields, without any
 * logic.
 */
namespace Arvenhold.Client.Social;

/// <summary>A letter's content. For scripts only.</summary>
public sealed class MailContentData
{
    public string MailTitle = "", MailContent = "", MailContent_head = "", MailContent_body = "", MailContent_footer = "";
    public string MailAward = "";
    public bool IsGetAward, IsAward;
    public long MailReceiveTime;
}
