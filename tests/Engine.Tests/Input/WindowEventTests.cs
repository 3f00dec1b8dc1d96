/*
 * Sends SDL events through a GameWindow and checks what reaches the input field, SDL's text input
 * state and the clocks. Push queues an event, Tap, ClickPixel and Send build on it, and RunFrames
 * lets the window take the events before the world runs a frame. Positions are window pixels from
 * the top left: a point of the screen lies at half its distance, plus Bar downwards.
 */
using System.Text;
using Arvenhold.Engine.Windowing;
using SDL;
using static SDL.SDL3;

namespace Arvenhold.Engine.Tests.UI;

/// <summary>Events go through SDL's own queue, into a square window that shows the screen at half size between bars.</summary>
public sealed unsafe class WindowEventTests : ScreenTest
{
    /// <summary>
    /// A screen of 1920 by 1080 shrinks to 960 by 540, which leaves (960 - 540) / 2 above and
    /// below.
    /// </summary>
    private const int Bar = 210;

    private readonly GameWindow _window;

    public WindowEventTests() =>
        _window = new GameWindow(new WindowOptions { Size = new Resolution(960, 960), IsOffScreen = true });

    public override void Dispose()
    {
        // The world ends first, and the window is disposed after it even if that throws.
        using (_window)
            base.Dispose();
    }

    [OffScreenFact]
    public void Chinese_shows_while_it_is_composed_and_the_candidates_open_at_the_caret()
    {
        var field = ShowField();
        var submitted = new List<string>();
        field.Submit.AddListener(submitted.Add);
        Assert.False(SDL_TextInputActive(SDL_GL_GetCurrentWindow()));

        ClickPixel(300, Bar + 120);
        Assert.True(field.IsFocused && SDL_TextInputActive(SDL_GL_GetCurrentWindow()));
        AssertCandidatesAt(200, Bar + 120);

        Send(SDL_EventType.SDL_EVENT_TEXT_EDITING, "ni hao");
        Assert.Equal(("", "ni hao"), (field.Value, field.Label.Value));

        // The Return that confirms a composition arrives together with its text and must not
        // submit the field.
        Send(SDL_EventType.SDL_EVENT_TEXT_INPUT, "你好", SDL_Keycode.SDLK_RETURN);
        Assert.Equal(("你好", "你好", 0), (field.Value, field.Label.Value, submitted.Count));
        // Two characters, each as wide as the font size, take 2 * Size / 2 window pixels.
        AssertCandidatesAt(200 + field.Label.Size, Bar + 120);

        Tap(SDL_Keycode.SDLK_KP_ENTER);
        RunFrames();
        Assert.Equal(["你好"], submitted);
        Assert.False(SDL_TextInputActive(SDL_GL_GetCurrentWindow()));
    }

    [OffScreenFact]
    public void A_click_on_a_bar_hits_nothing_and_the_close_button_ends_the_game()
    {
        var field = ShowField();

        // This is the field's column, but 120 is less than 210 and so lies on the upper bar.
        ClickPixel(300, 120);
        Assert.False(field.IsFocused);

        Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        _window.TakeInput();
        Assert.True(Application.IsQuitting);
    }

    [OffScreenFact]
    public void The_clocks_of_a_hurried_game_stay_together_although_the_machine_is_slow()
    {
        double before = Clock.RealTime;
        // Pauses of 60 ms at speed 16 come to about 0.96 s of game time per frame. Scaled time is
        // cut in long frames, yet it must not fall behind real time here.
        for (int frames = 0; frames < 3; frames++, Thread.Sleep(60))
            _window.RunFrame(speed: 16);

        Assert.True(Clock.RealTime > before);
        Assert.Equal(Clock.RealTime, Clock.Time, 1e-3);
    }

    /// <summary>
    /// The parameter is a local copy, so its address can be taken without pinning, and SDL copies
    /// the event into its queue.
    /// </summary>
    private static void Push(SDL_Event next) => Assert.True(SDL_PushEvent(&next));

    private static void Tap(SDL_Keycode key)
    {
        Push(new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = key, down = true } });
        Push(new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_UP, key = key } });
    }

    private static void AssertCandidatesAt(float left, float middle)
    {
        SDL_Rect area;
        Assert.True(SDL_GetTextInputArea(SDL_GL_GetCurrentWindow(), &area, null));
        AssertNear(new Vector2(left, middle), new Vector2(area.x, area.y + area.h / 2f), tolerance: 2);
    }

    /// <summary>
    /// The field spans 400 to 800 across and 200 to 280 down, so in the window it starts at 200 and
    /// has its middle at 120 below the bar.
    /// </summary>
    private InputField ShowField() => Show("""
        <object name="Name" anchor="top-left" at="400,-200" size="400,80">
          <InputField Label="@Label" /> <object name="Label"> <Text /> </object>
        </object>
        """).GetInChildren<InputField>()!;

    private void ClickPixel(float x, float y)
    {
        var press = new SDL_MouseButtonEvent { button = (byte)SDLButton.SDL_BUTTON_LEFT, x = x, y = y };
        Push(new SDL_Event { button = press with { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, down = true } });
        Push(new SDL_Event { button = press with { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP } });
        RunFrames();
    }

    private void Send(SDL_EventType type, string text, SDL_Keycode? key = null)
    {
        // SDL expects a terminating zero, and the queued event holds only the pointer, so the
        // bytes stay pinned until the frames have run.
        fixed (byte* utf8 = Encoding.UTF8.GetBytes(text + '\0'))
        {
            Push(type == SDL_EventType.SDL_EVENT_TEXT_INPUT
                ? new SDL_Event { text = new() { type = type, text = utf8 } }
                : new SDL_Event { edit = new() { type = type, text = utf8 } });
            // Queued before the frames run, so that text and key are taken together.
            if (key != null)
                Tap(key.Value);
            RunFrames();
        }
    }

    // One frame takes the events, and before the next the system is told what came of them.
    private void RunFrames()
    {
        for (int i = 0; i < 2; i++)
        {
            _window.TakeInput();
            World.RunFrames();
        }
    }
}
