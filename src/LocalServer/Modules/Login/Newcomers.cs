/*
 * Supplies the faces and name suggestions for a new role, from lists read once out of
 * login/newcomers.json. EntryModule checks the chosen face against the same Faces list that is
 * offered here. A suggested name is free only at the moment of asking and is not reserved, so
 * creating the role checks it again.
 */
namespace Arvenhold.LocalServer;

/// <summary>What a new role may look like and be called.</summary>
[Module("main.logic_player_information")]
public sealed class Newcomers
{
    private const int TriesWithoutNumber = 20;

    private readonly Dice _dice;
    private readonly Players _players;
    private readonly LocalText _beginnings;
    private readonly LocalText _endings;

    public Newcomers(Players players, Dice dice)
    {
        _dice = dice;
        var content = Content.Load("login/newcomers.json");
        _players = players;
        Faces = content["faces"].AsInts();
        _beginnings = content.LocalText("nameBeginnings");
        _endings = content.LocalText("nameEndings");
    }

    public IReadOnlyList<int> Faces { get; }

    [Route("on_getPlayerHadFaceId")]
    public List<object?> OfferedFaces() => [.. Faces];

    /// <summary>A free name in the caller's language. Once those run short, it gets a number.</summary>
    [Route("on_randomName")]
    public string RandomName(Call call)
    {
        // Tries 0 to 19 join only a beginning and an ending; from the 21st on, a number follows.
        // The loop ends only with a free name.
        for (var tries = 0; ; tries++)
        {
            var name = OneOf(_beginnings[call.Language]) + OneOf(_endings[call.Language]);
            if (tries >= TriesWithoutNumber)
                name += ValueText.Of(_dice.Next(1000));
            if (!_players.IsNameTaken(name))
                return name;
        }
    }

    private string OneOf(string words) => _dice.OneOf(words.Split(','));
}
