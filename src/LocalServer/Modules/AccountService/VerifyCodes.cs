using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Arvenhold.LocalServer;

/// <summary>
/// Codes that prove a phone number or an e-mail address. Each is for one purpose, account and address, and lapses after one
/// use, a few wrong guesses or ten minutes. They live in memory, where a refused call cannot take back a guess.
/// </summary>
[Module("zrsdk.logic_verify_code")]
public sealed partial class VerifyCodes(ServiceAccounts accounts, TimeProvider time, Refusals texts)
{
    private sealed record Code(string Digits, string Address, DateTimeOffset Sent, int Guesses = 0);

    public const string Register = "VERIFY_TYPE_REGISTER", Bind = "VERIFY_TYPE_BIND";
    public const string Delete = "VERIFY_TYPE_DELETE", Forget = "VERIFY_TYPE_FORGET";

    private const int Digits = 6, MostGuesses = 5, SecondsBetweenCodes = 60;

    private static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(10), BetweenClearings = TimeSpan.FromMinutes(1);

    private readonly Dictionary<string, Code> _byUse = new(StringComparer.OrdinalIgnoreCase);
    private DateTimeOffset _nextClearing;

    /// <summary>
    /// Takes an address and its code. No message leaves this machine: the console stands in, and never the log.
    /// </summary>
    public Action<string, string> Courier { get; set; } =
        (address, code) => Console.WriteLine($"To {address}: your code is {code}.");

    /// <summary>Enough for its owner to recognise it. Anybody may ask where an account's code would go.</summary>
    public static string Masked(string address) =>
        address.IndexOf('@') is > 0 and var at ? $"{address[0]}***{address[at..]}" : $"{address[..3]}****{address[^2..]}";

    [Route("ajaxGetVerifyCode", Open = true)]
    public MessageMap Send(Call call)
    {
        var purpose = call.Data.Text("verifyType");
        var name = call.Data.Text("username");
        var now = time.GetUtcNow();
        string address = purpose switch
        {
            Register when name == call.Data.Text("destAddress") => GivenAddress(call),
            Bind => accounts.Of(call).Address == "" ? GivenAddress(call) : throw texts.Refuse(call, "hasAddress"),
            Delete => AddressOf(accounts.Of(call), call),
            Forget => AddressOf(accounts.Find(name), call),
            _ => throw call.Data["verifyType"].Error("does not fit"),
        };

        if (now >= _nextClearing)
        {
            _nextClearing = now + BetweenClearings;
            foreach (string lapsed in _byUse.Keys.Where(use => now - _byUse[use].Sent > Lifetime).ToList())
                _byUse.Remove(lapsed);
        }
        if (_byUse.GetValueOrDefault($"{purpose} {name}") is { } last
            && SecondsBetweenCodes - (int)(now - last.Sent).TotalSeconds is > 0 and var seconds)
        {
            return Reply(texts.Refuse(call, "codeTooSoon", seconds).Message, "", seconds);
        }

        var code = _byUse[$"{purpose} {name}"] = new Code(RandomNumberGenerator.GetString("0123456789", Digits), address, now);
        Courier(address, code.Digits);
        string sent = ServiceLoginModule.Texts.LocalText("CODE_SENT")[call.Language];
        return Reply("", string.Format(sent, Masked(address)), SecondsBetweenCodes);
    }

    /// <summary>Refuses the call unless its "verifyCode" is right. Ask last, so that no other refusal wastes the code.</summary>
    public void UseUp(Call call, string purpose, string name, string address)
    {
        string use = $"{purpose} {name}";
        if (_byUse.GetValueOrDefault(use) is not { Guesses: < MostGuesses } code || time.GetUtcNow() - code.Sent > Lifetime)
            throw texts.Refuse(call, "wrongCode");
        if (code.Digits != call.Data.Text("verifyCode").Trim() || code.Address != address)
        {
            _byUse[use] = code with { Guesses = code.Guesses + 1 };
            throw texts.Refuse(call, "wrongCode");
        }
        _byUse.Remove(use);
    }

    public string AddressOf(ServiceAccount? account, Call call) =>
        account is { Address: not "" } ? account.Address : throw texts.Refuse(call, "noAddress");

    private static MessageMap Reply(string error, string message, int seconds) =>
        new() { ["backError"] = error, ["backMsg"] = message, ["remainSeconds"] = seconds };

    [GeneratedRegex(@"\A([0-9]{7,15}|[A-Za-z0-9._-]{1,64}@[A-Za-z0-9.-]{1,48}\.[A-Za-z]{2,12})\z")]
    private static partial Regex PhoneOrEmail();

    private string GivenAddress(Call call) => call.Data.Text("destAddress") is var address && PhoneOrEmail().IsMatch(address)
        ? address
        : throw texts.Refuse(call, "badAddress");
}
