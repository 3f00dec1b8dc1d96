using System.Net;

namespace Arvenhold.LocalServer;

/// <summary>
/// Paying through the account service. Every way to pay leads to one page, whose button pays without any money.
/// </summary>
[Module("zrsdk.logic_pay")]
public sealed class ServicePayModule(
    ServiceAccounts accounts, Users users, Players players, Orders orders, Sessions sessions, Database db, TimeProvider time,
    Refusals texts)
{
    private string Month => time.GetUtcNow().ToString("yyyy-MM", System.Globalization.CultureInfo.InvariantCulture);

    public static bool IsPage(string route) =>
        route.StartsWith("zrsdk.logic_pay", StringComparison.Ordinal) && route.EndsWith(".do", StringComparison.Ordinal);

    /// <summary>The call names no account: the payer is whoever logged in last on the device.</summary>
    [Route("getSdkPayTypeV2", Open = true)]
    public MessageMap Terms(Call call) => new()
    {
        ["uiType"] = "1",
        ["totalMonthPay"] = ValueText.Of(PaidThisMonth(accounts.OnDevice(call).FirstOrDefault())),
        ["dicAppLanguage"] = ServiceLoginModule.Texts.ToMessage(call.Language),
    };

    /// <summary>The page's HTML. Goods and price are those of the order, whatever else its address says.</summary>
    /// <param name="isConfirmed">Its button was pressed.</param>
    public string Page(string uid, string orderId, bool isConfirmed)
    {
        var language = sessions.Find(uid)?.Language ?? Language.en;
        string Word(string key) => ServiceLoginModule.Texts.LocalText(key)[language];

        if (players.FindByUser(uid) is not { } buyer || orders.Unpaid(buyer, orderId, language) is not var (name, price))
            return Html(language, Word("PAY_VIEW_TITLE"), texts["noSuchOrder"][language]);
        if (!isConfirmed)
            return Html(language, $"{name} {InFigures(price, language)}", Word("PAY_PAGE_TIPS"), Word("BUTTON_CONFIRM"));

        orders.Settle(buyer, orderId, language);
        foreach (var (account, _) in users.AccountsOf(uid).Where(link => link.Account.Type == Account.Origin))
        {
            db.Execute($"""
                INSERT INTO service_payments SELECT name, {Month}, {price} FROM service_accounts WHERE name = {account.Id}
                ON CONFLICT DO UPDATE SET total = total + {price}
                """);
        }
        return Html(language, name, Word("PAY_PAGE_DONE"));
    }

    private int PaidThisMonth(ServiceAccount? payer) =>
        db.Scalar<int>($"SELECT total FROM service_payments WHERE name = {payer?.Name} AND month = {Month}");

    /// <summary>As the game writes it: in the language's own digits, between marks that keep the sign to their left.</summary>
    private static string InFigures(int price, Language language)
    {
        char zero = language switch { Language.fa => '\u06F0', Language.ar => '\u0660', _ => '0' };
        return $"\u2066¥{string.Concat(ValueText.Of(price).Select(digit => (char)(digit - '0' + zero)))}\u2069";
    }

    private static string Html(Language language, string title, string words, string? button = null) => $$"""
        <!doctype html>
        <html dir="{{(language is Language.fa or Language.ar ? "rtl" : "ltr")}}">
        <meta charset="utf-8">
        <title>Arvenhold</title>
        <style>
          body { margin: 20vh 1em; background: #0e1320; color: #efe6d2; font: 20px sans-serif; text-align: center }
          h1 { color: #e0a83e }
          button { padding: 0.6em 3em; border: 0; border-radius: 8px; background: #e0a83e; font: inherit; cursor: pointer }
        </style>
        <h1>{{WebUtility.HtmlEncode(title)}}</h1>
        <p>{{WebUtility.HtmlEncode(words)}}</p>
        {{(button == null ? "" : $"<form method=\"post\"><button>{WebUtility.HtmlEncode(button)}</button></form>")}}
        </html>
        """;
}
