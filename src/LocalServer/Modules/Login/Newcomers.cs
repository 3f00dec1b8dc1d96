using System.Globalization;

namespace Arvenhold.LocalServer;

/// <summary>What a new role may look like and be called.</summary>
[Module("main.logic_player_information")]
public sealed class Newcomers
{
    /// <summary>The limit of the most generous language; clients in the others stop at 14.</summary>
    private const int MaxNameWeight = 32;
    private const int TriesWithoutNumber = 20;

    private readonly Players _players;
    private readonly LocalText _beginnings;
    private readonly LocalText _endings;

    public Newcomers(Players players)
    {
        var content = Content.Load("login/newcomers.json");
        (_players, Faces) = (players, content["faces"].AsInts());
        (_beginnings, _endings) = (content.LocalText("nameBeginnings"), content.LocalText("nameEndings"));
    }

    public IReadOnlyList<int> Faces { get; }

    /// <summary>Other players read the name: it must be something to see, on one line, and no markup.</summary>
    public static bool IsAllowed(string name) =>
        name.Sum(unit => char.IsAsciiLetterOrDigit(unit) ? 1 : 2) <= MaxNameWeight
        && name.Any(unit => !char.IsWhiteSpace(unit) && char.GetUnicodeCategory(unit) != UnicodeCategory.Format)
        && !name.Any(unit => char.IsControl(unit) || unit is '<' or '>');

    [Route("on_getPlayerHadFaceId")]
    public List<object?> OfferedFaces() => [.. Faces];

    /// <summary>A free name in the caller's language. Once those run short, it gets a number.</summary>
    [Route("on_randomName")]
    public string RandomName(Call call)
    {
        for (var tries = 0; ; tries++)
        {
            var name = OneOf(_beginnings[call.Language]) + OneOf(_endings[call.Language]);
            if (tries >= TriesWithoutNumber)
                name += ValueText.Of(Random.Shared.Next(1000));
            if (!_players.IsNameTaken(name))
                return name;
        }
    }

    private static string OneOf(string words) => Random.Shared.GetItems(words.Split(','), 1)[0];
}
