/*
 * Draws three scenes in a window and reports the median frame time, draw calls and triangles of
 * each. MeasureScene makes a new root and canvas, lets a callback furnish them through the Add
 * methods, runs frames and destroys everything again. The Add methods reach the current scene
 * through the fields _scene and _canvas, so they work only inside that callback. Elements that
 * move leave an action in _movements, which RunFrame calls before each frame.
 */
using Arvenhold.Engine.Windowing;

namespace Arvenhold.Bench;

/// <summary>Scenes that any engine can draw, to be compared with others. In a real window where there is a display.</summary>
public sealed class PlainScenesBenchmark : Benchmark
{
    private const int Frames = 300, Figures = 60;

    private static readonly string[] Models = ["footman", "archer", "pikeman", "lancer", "hoplite", "acolyte"];

    /// <summary>
    /// One action for each moving element, called with the current time; MeasureScene empties the
    /// list after each scene.
    /// </summary>
    private readonly List<Action<float>> _movements = [];
    private Transform _scene = null!;
    private Canvas _canvas = null!;

    public override string Name => "plain-scenes";

    public override string Summary =>
        "Moving quads and texts, lit figures, and both together as in a battle, in a window of 1280 x 720.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        var world = StartWorld();
        using var window = new GameWindow(new WindowOptions { Size = new Resolution(1280, 720) });
        window.DrawsUnseenFrames = true;
        using (world)
        {
            Lighting.Current.Samples = 0;
            MeasureScene("2,000 quads and 200 texts, all moving", () =>
            {
                AddQuads(2000);
                AddTexts(200);
            });
            MeasureScene("60 lit, animated figures", () => AddFigures(hasOutlines: false));
            // The 300 elements are 270 quads and 30 texts.
            MeasureScene("board, 60 outlined figures, bars, 300 elements, 260 glows", () =>
            {
                AddFigures(hasOutlines: true);
                AddBoard();
                AddBars();
                AddGlows(260);
                AddQuads(270);
                AddTexts(30);
            });
        }
    }

    /// <summary>
    /// Both anchors sit in the middle of the parent, so SizeDelta is the element's real size and
    /// its position counts from the centre.
    /// </summary>
    private static T Add<T>(Transform parent, Vector2 size) where T : Graphic, new()
    {
        var graphic = new SceneObject("Element", parent).Add<T>();
        graphic.Rect.AnchorMin = new(0.5f);
        graphic.Rect.AnchorMax = new(0.5f);
        graphic.Rect.SizeDelta = size;
        return graphic;
    }

    private void MeasureScene(string what, Action furnish)
    {
        _scene = new SceneObject("Scene").Transform;
        _canvas = new SceneObject("Canvas", _scene).Add<Canvas>();
        furnish();

        var times = new List<double>();
        double spent = 0;
        // Frames are kept only once a second has been spent, and the loop goes on until 300 are
        // kept. At 5 ms a frame, the 200th is the first to count and the 499th is the last.
        while (spent < 1000 || times.Count < Frames)
        {
            double taken = Milliseconds(RunFrame);
            spent += taken;
            if (spent >= 1000)
                times.Add(taken);
        }
        // The median needs sorted times; of 300 it takes the 151st, so a few slow frames hardly
        // change it.
        times.Sort();
        Report($"{what}, median", times[times.Count / 2], "ms");
        // Both counters are read while the scene still stands, before anything is destroyed.
        Report($"{what}, draw calls", Graphics.DrawCalls, "calls");
        Report($"{what}, triangles", Graphics.Triangles, "triangles");
        // The actions hold elements of this scene, so they must go with it; otherwise the next
        // scene would go on moving destroyed elements.
        _movements.Clear();
        _scene.SceneObject.DestroyNow();
    }

    private void RunFrame()
    {
        // One time for all actions, so that every element of a frame is placed for the same
        // moment.
        float time = (float)Clock.Time;
        foreach (var move in _movements)
            move(time);
        World.Current.RunFrames();
    }

    private void AddQuads(int count)
    {
        // Loaded once and shared by all the quads.
        var sprite = Assets.Load<Sprite>("BuildIn/Sprite/Controls/red_dot");
        AddElements(count, () =>
        {
            var image = Add<Image>(_canvas.Transform, new Vector2(24));
            image.Sprite = sprite;
            return image.Rect;
        });
    }

    private void AddTexts(int count)
    {
        // The number grows with each text, from Text 0 on, so no two texts in a scene are alike.
        int number = 0;
        AddElements(count, () =>
        {
            var text = Add<Text>(_canvas.Transform, new Vector2(120, 30));
            text.Size = 24;
            text.Value = $"Text {number++}";
            return text.Rect;
        });
    }

    /// <summary>
    /// Calls make once for each element and gives it a random home, around which it circles at a
    /// distance of 30. The variables belong to one turn of the loop, so each action keeps its own
    /// element, home and phase. The phase grows by 0.37 with each element, which keeps neighbours
    /// out of step.
    /// </summary>
    private void AddElements(int count, Func<UIRect> make)
    {
        for (int i = 0; i < count; i++)
        {
            var (rect, home, phase) = (make(), new Vector2(Chance.Range(-900f, 900f), Chance.Range(-500f, 500f)), i * 0.37f);
            _movements.Add(
                time => rect.AnchoredPosition = home + 30 * new Vector2(MathF.Sin(time + phase), MathF.Cos(time + phase)));
        }
    }

    /// <summary>
    /// Brings its own camera and light, both under the scene's root, so that they vanish with it. A
    /// scene can call it once.
    /// </summary>
    private void AddFigures(bool hasOutlines)
    {
        var camera = new SceneObject("Camera", _scene).Add<Camera>();
        camera.FieldOfView = 32;
        camera.Near = 10;
        camera.Transform.Position = new(0, 215, -235);
        camera.Transform.Rotation = Quaternion.Euler(new Vector3(45, 0, 0));
        new SceneObject("Light", _scene).Add<Light>().Transform.Rotation = Quaternion.Euler(new Vector3(52, 38, 0));
        for (int i = 0; i < Figures; i++)
        {
            // Ten figures of each model, one model to a row; the six models are just enough for 60
            // figures, and a larger count would run past the array.
            string model = Models[i / 10];
            var figure = Assets.Load<Template>($"BuildOut/ArmyAnimator/auto/{model}/{model}")!.Instantiate(_scene);
            // Rows are centred on x, from -90 to 90, and lie 24 apart in z, from -60 to 60.
            figure.Transform.LocalPosition = new Vector3((i % 10 - 4.5f) * 20, 0, i / 10 * 24 - 60);
            figure.Transform.LocalRotation = Quaternion.Euler(new Vector3(0, 160, 0));
            figure.Transform.LocalScale = new Vector3(8);
            var player = figure.Get<ClipPlayer>()!;
            // Looping is set on a copy, so that the figure's given clip stays as it is. The copy
            // has to be added before Play asks for the clip by name.
            var clip = player.GetClip("move")!.Copy();
            clip.IsLooping = true;
            player.AddClip(clip);
            player.Play("move");
            foreach (var part in figure.GetAllInChildren<MeshRenderer>())
            {
                part.SharedMaterial.SetColor("_LineColor", Color.Black);
                // The range is written even without outlines, because the material is shared: a
                // value set for another figure or scene would otherwise still show.
                part.SharedMaterial.SetFloat("_LineRange", hasOutlines ? 0.001f : 0);
            }
        }
    }

    private void AddBoard()
    {
        var board = new SceneObject("Board", _scene).Add<MeshRenderer>();
        board.Shape = Shape.Cube;
        board.Texture = Assets.Load<Texture>("BuildIn/Textures/Night.jpg");
        // With a height of 4 and its centre at -2, the board has its top at y = 0, where the
        // figures stand.
        board.Transform.Position = new(0, -2, 0);
        board.Transform.LocalScale = new(260, 4, 180);
    }

    private void AddBars()
    {
        for (int i = 0; i < Figures; i++)
        {
            var bar = Assets.Load<Template>("Gallery/Drawing/BloodBar")!.Instantiate(_scene);
            // The same places as in AddFigures, raised to y = 24, so each figure has a bar above
            // it; the tilt of 45 degrees matches the camera's.
            bar.Transform.Position = new Vector3((i % 10 - 4.5f) * 20, 24, i / 10 * 24 - 60);
            bar.Transform.Rotation = Quaternion.Euler(new Vector3(45, 0, 0));
        }
    }

    private void AddGlows(int count)
    {
        var glows = new SceneObject("Glows", _scene).Add<ParticleSystem>();
        // All glows come in one burst and live far longer than the scene is measured, so their
        // number stays the same from frame to frame.
        glows.Burst = count;
        glows.Emitter = Emitter.Box;
        glows.Area = new Vector3(240, 10, 160);
        glows.Lifetime = 1000;
        glows.Speed = 0.01f;
        glows.Sway = 4;
        glows.Size = 10;
        glows.StartColor = Theme.Color("brass");
    }
}
