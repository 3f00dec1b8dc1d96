/*
 * Drives the game with random input, all of it rolled from one seed. Each call of Act has
 * DoSomething pick a deed, carry it out through the pilot, the input feed or the server's console,
 * and describe it; Act then notes the description in a short diary and lets some frames pass.
 * Mostly a deed aims at a control that can really be hit, otherwise at a bare point. Callers read
 * the diary when something fails, so it must be read before further deeds push older ones out.
 */
using Arvenhold.Game;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>A player without a plan or any patience: clicks, drags, scrolls and types whatever a seed dictates.</summary>
/// <param name="pilot">Its hands.</param>
/// <param name="seed">Its mind.</param>
/// <param name="isOnTheRoad">Its line breaks and lags, and now and then it puts the game away.</param>
public sealed class Monkey(Pilot pilot, int seed, bool isOnTheRoad = false)
{
    private const int RememberedDeeds = 30, FramesOfNap = 400, SecondsAway = 240;

    /// <summary>
    /// Repeats are weights: Escape fills 3 of the 22 places, Return and F12 2 each.
    /// </summary>
    private static readonly KeyCode[] Keys =
    [
        KeyCode.Escape, KeyCode.Escape, KeyCode.Escape, KeyCode.Return, KeyCode.Return, KeyCode.Tab, KeyCode.Backspace,
        KeyCode.Space, KeyCode.A, KeyCode.B, KeyCode.C, KeyCode.G, KeyCode.M, KeyCode.R, KeyCode.S, KeyCode.T,
        KeyCode.F1, KeyCode.F2, KeyCode.F3, KeyCode.F4, KeyCode.F12, KeyCode.F12,
    ];

    private static readonly string[] Words =
        ["ann", "lantern-42", "WELCOME", "MUSTER", "<b>", "{0}", "'", " ", "灯笼", "فانوس", "🙂"];

    /// <summary>The world does not stand still meanwhile.</summary>
    private static readonly string[] Happenings =
    [
        "tournament next", "tournament next", "notice Hear ye", "clock +5m",
        """push BROADCAST_MAKE_FRIEND {"friendId": "7", "otherNickName": "Bo", "endTime": 9999999999}""",
    ];

    /// <summary>
    /// Each choice draws from these dice in turn, so one roll more or less, or a longer list,
    /// changes all that follows for the same seed.
    /// </summary>
    private readonly Random _dice = new(seed);
    private readonly Queue<string> _deeds = [];

    /// <summary>What it did last, for the message of a failure.</summary>
    public string Diary => string.Join('\n', _deeds);

    public void Act()
    {
        // The time is read before the deed is done, so the entry carries its start. A deed that
        // throws leaves no entry.
        _deeds.Enqueue($"{Clock.RealTime:0.00} {DoSomething()}");
        if (_deeds.Count > RememberedDeeds)
            _deeds.Dequeue();
        pilot.Frames(_dice.Next(40) == 0 ? FramesOfNap : Any(0, 0, 0, 1, 3, 8, 20, 45));
    }

    private string DoSomething()
    {
        if (_dice.Next(100) == 0)
            return Happen(Any(Happenings));
        // Without the flag these dice are not rolled at all, so the same seed leads to different
        // deeds with and without it.
        if (isOnTheRoad && _dice.Next(30) == 0)
            return Travel();

        var point = _dice.Next(5) > 0 ? AnyControl() : AnyPoint();
        // Read before the deed, as a click may close or replace what lies there.
        string target = HitTest.At(point)?.Path ?? "nothing";
        switch (_dice.Next(20))
        {
            case < 9:
                pilot.Click(point);
                return $"click {target}";
            case < 11:
                pilot.Click(point);
                pilot.Click(point);
                return $"double click {target}";
            case 11:
                InputFeed.Current.Click(point, PointerButton.Right);
                pilot.Frames(2);
                return $"right click {target}";
            case 12:
            case 15 or 16 when BattleFieldController.inst != null:
                pilot.Drag(point, AnyPoint());
                return $"drag {target}";
            case 13:
                pilot.Hover(point);
                pilot.Wheel(Any(-3, -1, 1));
                return $"wheel {target}";
            case 14:
                pilot.Hover(point);
                pilot.SetButton(down: true);
                string key = PressAnyKey();
                pilot.SetButton(down: false);
                return $"hold {target} and {key}";
            // Only 15 and 16 get here, and only outside a battle; within one they are drags.
            case < 17:
                string word = Any(Words);
                pilot.Type(word);
                return $"type {word}";
            default:
                return PressAnyKey();
        }
    }

    private static string Happen(string line)
    {
        EmbeddedServer.Server.Get<ServerConsole>().Execute(line);
        return $"server {line}";
    }

    private string Travel()
    {
        switch (_dice.Next(4))
        {
            case 0:
                return Happen($"drop {Any(0, 0, 8, 60)}");
            case 1:
                // The diary gets just the closing "server delay 0" for all three steps.
                Happen("delay 3");
                pilot.Frames(Any(1, 90));
                return Happen("delay 0");
            case 2:
                Application.FeedFocus(false);
                pilot.Frames(Any(1, 30));
                Application.FeedFocus(true);
                return "look away";
            default:
                Application.FeedPause(true);
                // One single frame that lasts either 1 or 240, nothing between, run while the game
                // is paused.
                World.Current.RunFrame(Any(1, SecondsAway));
                Application.FeedPause(false);
                return "put away";
        }
    }

    private string PressAnyKey()
    {
        var key = Any(Keys);
        pilot.Press(key);
        return $"key {key}";
    }

    private Vector2 AnyPoint() => new Vector2(_dice.NextSingle(), _dice.NextSingle()) * Screen.Size;

    private Vector2 AnyControl()
    {
        // One object may handle clicks, presses and drags at once; Distinct keeps it from being
        // drawn more often than others.
        SceneObject[] controls =
        [
            .. SceneObject.FindAll<IPointerClickHandler>().Concat<object>(SceneObject.FindAll<IPointerDownHandler>())
                .Concat(SceneObject.FindAll<IDragHandler>())
                .Select(handler => ((Component)handler).SceneObject).Where(control => control.Rect != null).Distinct(),
        ];
        _dice.Shuffle(controls);
        foreach (var control in controls)
        {
            // A control counts when its middle is on the screen and the topmost hit there belongs
            // to it, which leaves out what is covered by a box.
            var middle = control.Rect!.ScreenBounds().Center;
            if (new Rect(Vector2.Zero, Screen.Size).Contains(middle)
                && HitTest.At(middle)?.Transform.IsWithin(control.Transform) == true)
                return middle;
        }
        return AnyPoint();
    }

    private T Any<T>(params T[] choices) => choices[_dice.Next(choices.Length)];
}
