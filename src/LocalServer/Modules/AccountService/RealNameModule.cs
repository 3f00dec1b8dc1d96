using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>The real-name check. There is no register to ask, so the birth date in the number is believed.</summary>
[Module("zrsdk.logic_realname")]
public sealed class RealNameModule(ServiceAccounts accounts, TimeProvider time, Refusals texts)
{
    private const int NumberLength = 18, OldestAge = 130;

    private static readonly Range BirthDate = 6..14;

    [Route("checkNeed", Open = true)]
    public MessageMap State(Call call)
    {
        var account = accounts.Of(call);
        return new()
        {
            ["isRealnamePattern"] = true,
            ["needRealname"] = account.Age == null,
            ["realNameAge"] = account.Age ?? 0,
            ["needBind"] = account.Address == "",
            ["bindedPhone"] = account.Phone,
            ["bindedEmail"] = account.Email,
            ["isGuest"] = account.IsGuest,
            ["isDeleting"] = account.DeletedAt != null,
        };
    }

    [Route("submitRealname", Open = true)]
    public MessageMap Submit(Call call)
    {
        var account = accounts.Of(call);
        if (account.Age != null)
            throw texts.Refuse(call, "verifiedAlready");
        if (call.Data.Text("realname") == "" || AgeIn(call.Data.Text("idnumber")) is not (>= 0 and <= OldestAge and int age))
            throw texts.Refuse(call, "badIdentity");

        accounts.Save(account with { Age = age });
        return new() { ["realNameAge"] = age };
    }

    [ConsoleCommand("age ACCOUNT YEARS", "sets the age that the account service has verified, from the next login on")]
    public string SetAge(string arguments)
    {
        if (arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, var years]
            || !byte.TryParse(years, out byte age))
        {
            throw new Refusal("Give an account and a number of years.");
        }
        accounts.Save((accounts.Find(name) ?? throw new Refusal($"The service has no account {name}.")) with { Age = age });
        return "Done.";
    }

    // The last place is a check mark, which may be an X.
    private int? AgeIn(string number)
    {
        if (number.Length != NumberLength || !number[..^1].All(char.IsAsciiDigit) || !"0123456789Xx".Contains(number[^1])
            || !DateTime.TryParseExact(number[BirthDate], "yyyyMMdd", CultureInfo.InvariantCulture, default, out var birth))
        {
            return null;
        }
        var today = time.GetUtcNow();
        return today.Year - birth.Year - ((today.Month, today.Day).CompareTo((birth.Month, birth.Day)) < 0 ? 1 : 0);
    }
}
