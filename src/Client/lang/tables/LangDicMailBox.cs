/*
 * Exposes the t_language_mail_box texts as typed keys for mail categories, receiving and deleting,
 * and passes the table name and asset path to ZrLanguageDict.
 */
namespace Arvenhold.Client.Lang;

public sealed class LangDicMailBox : ZrLanguageDict<LangDicMailBox>
{
    private const string _name = "t_language_mail_box";
    /// <summary>
    /// Repeats the table name from _name, so a rename touches both lines.
    /// </summary>
    private const string _assetPath = "BuildOut/LanguageDict/t_language_mail_box.asset";

    public override string name => _name;
    public override string assetPath => _assetPath;

    /// <summary>
    /// No key in this table contains an underscore, so the fields are plain lowercase copies of
    /// their strings, without inner capitals.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMailBox> systemmail = new("SYSTEMMAIL");
    public static readonly ZrLanguageKey<LangDicMailBox> pvemail = new("PVEMAIL");
    public static readonly ZrLanguageKey<LangDicMailBox> friendmail = new("FRIENDMAIL");
    public static readonly ZrLanguageKey<LangDicMailBox> othermail = new("OTHERMAIL");
    public static readonly ZrLanguageKey<LangDicMailBox> mailboxtip = new("MAILBOXTIP");
    public static readonly ZrLanguageKey<LangDicMailBox> mailcurcount = new("MAILCURCOUNT");
    /// <summary>
    /// RECEIVE, NORECEIVE and ALREADYRECEIVE are three full keys, not one text with a prefix added
    /// at run time.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMailBox> receive = new("RECEIVE");
    public static readonly ZrLanguageKey<LangDicMailBox> noreceive = new("NORECEIVE");
    public static readonly ZrLanguageKey<LangDicMailBox> alreadyreceive = new("ALREADYRECEIVE");
    /// <summary>
    /// "delete" is an ordinary identifier in C#, not a keyword, so the field needs no @ prefix.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMailBox> delete = new("DELETE");
    /// <summary>
    /// Sits between RECEIVE and DELETE in wording but is a key of its own.
    /// </summary>
    public static readonly ZrLanguageKey<LangDicMailBox> receivedelete = new("RECEIVEDELETE");
    public static readonly ZrLanguageKey<LangDicMailBox> deleteall = new("DELETEALL");
    public static readonly ZrLanguageKey<LangDicMailBox> lastdays = new("LASTDAYS");
    public static readonly ZrLanguageKey<LangDicMailBox> nomailtip = new("NOMAILTIP");
    public static readonly ZrLanguageKey<LangDicMailBox> deletemailtip = new("DELETEMAILTIP");
    public static readonly ZrLanguageKey<LangDicMailBox> deletemailsuccess = new("DELETEMAILSUCCESS");
    public static readonly ZrLanguageKey<LangDicMailBox> urlgolabel = new("URLGOLABEL");
    public static readonly ZrLanguageKey<LangDicMailBox> openall = new("OPENALL");
    public static readonly ZrLanguageKey<LangDicMailBox> openmailtip = new("OPENMAILTIP");
}
