/*
 * Walks each canvas's object tree depth first, parents before children, and writes what it finds
 * to that canvas's CanvasDrawing, so later objects lie on top. Build sets _drawing and _space for
 * one canvas at a time, and Visit and its helpers read them. What groups, controls and masks hand
 * down travels in an Inherited struct that is copied at each Visit, so a change reaches the
 * object's subtree but not its siblings.
 */
namespace Arvenhold.Engine;

/// <summary>Turns the canvases into batches of quads. It needs no window, and allocates nothing for a resting screen.</summary>
public sealed class UIDrawList
{
    private const string GreyShader = "UI/Default Gray";

    private readonly List<CanvasDrawing> _drawings = [];
    private CanvasDrawing _drawing = null!;
    private CanvasSpace _space;

    private UIDrawList() { }

    public static UIDrawList Current => World.Single<UIDrawList>();

    /// <summary>The one material that draws a graphic grey.</summary>
    public static Material Grey => Material.Shared(GreyShader);

    /// <summary>How many graphics had to make their mesh anew in the last build.</summary>
    public int Rebuilds { get; internal set; }

    /// <summary>
    /// The canvases as they stand, from bottom to top: first those in the world, then those on the screen. The result is
    /// good until the next call. Whoever draws calls this once a frame; without a window nobody needs to.
    /// </summary>
    public IReadOnlyList<CanvasDrawing> Build()
    {
        GlyphAtlas.Current.DropIfFull();
        CanvasStack.Current.FitScreen();
        Rebuilds = 0;
        _drawings.Clear();
        foreach (var canvas in CanvasStack.Current.Sorted())
            _drawings.Add(canvas.Drawing);

        foreach (var drawing in _drawings)
        {
            _drawing = drawing;
            // Must come before CanvasSpace.Of, which reads the Mode and Camera that this sets.
            drawing.Begin();
            _space = CanvasSpace.Of(drawing);
            Visit(drawing.Canvas.SceneObject, InheritedBy(drawing.Canvas));
        }
        return _drawings;
    }

    /// <summary>
    /// Starts at the parent because Visit applies the canvas's own group. Only alpha and locking
    /// come from above: groups of 0.5 and 0.8 leave 0.4, while masks and control tints up there
    /// have no effect.
    /// </summary>
    private static Inherited InheritedBy(Canvas canvas)
    {
        var state = new Inherited { Alpha = 1, Tint = Color.White };
        for (var at = canvas.Transform.Parent; at != null; at = at.Parent)
        {
            if (at.SceneObject.Get<AlphaGroup>() is { Enabled: true } group)
                state.Apply(group);
        }
        return state;
    }

    private void Visit(SceneObject sceneObject, Inherited state)
    {
        Graphic? graphic = null;
        Control? control = null;
        Mask? mask = null;
        int effects = 0;
        bool hasRenderers = false;
        foreach (var component in sceneObject.ComponentSpan)
        {
            switch (component)
            {
                // Stands before the disabled case so that it also sees a nested canvas that is
                // switched off. Nothing has been drawn yet, so returning here leaves out the
                // object and its whole subtree.
                case Canvas canvas when canvas != _drawing.Canvas && (!canvas.Enabled || canvas.OverrideOrder): return;
                case { Enabled: false }: break;
                case Graphic found: graphic ??= found; break;
                case Control found: control ??= found; break;
                case Mask found: mask = found; break;
                case AlphaGroup group: state.Apply(group); break;
                case IMeshEffect: effects++; break;
                case Renderer:
                    hasRenderers = !_space.IsWorld; break;
            }
        }

        if (hasRenderers)
            AddRenderers(sceneObject, state);
        // Applied after the renderers and before the graphic, so the control's look colours its
        // own graphic as well as its children.
        if (control is { HasLooks: true })
            state.Apply(control);
        if (graphic is not null && state.Alpha > 0)
            Draw(graphic, state, effects);
        // Follows Draw, so a mask clips its children but not the graphic beside it.
        if (mask is not null)
            state.ClipTo(_space.ScreenBounds(mask.Rect.Area, mask.Transform.LocalToWorld));

        var children = sceneObject.Transform.Children;
        for (int i = 0; i < children.Count; i++)
        {
            if (children[i].SceneObject.Active)
                Visit(children[i].SceneObject, state);
        }
    }

    private void AddRenderers(SceneObject sceneObject, in Inherited state)
    {
        foreach (var component in sceneObject.ComponentSpan)
        {
            if (component is Renderer { Enabled: true } renderer)
                _drawing.Add(renderer, state.Clip, state.Alpha);
        }
    }

    private void Draw(Graphic graphic, in Inherited state, int effects)
    {
        var tint = new Color(state.Tint.R, state.Tint.G, state.Tint.B, state.Tint.A * state.Alpha * graphic.Visibility);
        if (tint.A <= 0 || graphic.Color.A <= 0)
            return;

        var toWorld = graphic.Transform.LocalToWorld;
        toWorld.Translation += state.Shift;
        // Without a mask above there is no clip, and nothing is culled. Text that overflows is
        // kept, since its rectangle does not bound its letters.
        bool isMaskedOut = state.Clip is { } clip && _space.IsFarOutside(graphic.Rect.Area, toWorld, clip);
        if (isMaskedOut && graphic is not Text { Overflows: true })
            return;

        var vertices = graphic.Place(toWorld, tint, _space, effects);
        var textures = graphic.Mesh.Textures;
        var material = graphic.Material.OrNull() ?? (state.IsGrey ? Grey : null);
        // Cuts the quads into runs of one texture. With textures A, A, B the first run ends at 2
        // and sends vertices 0 to 8, the second ends at 3 and sends 8 to 12.
        for (int first = 0, end = 1; first < textures.Length; end++)
        {
            if (end < textures.Length && ReferenceEquals(textures[end], textures[first]))
                continue;
            _drawing.Add(vertices[(first * 4)..(end * 4)], textures[first].OrNull(), material, state.Clip);
            first = end;
        }
    }

    /// <summary>What an object takes over from the groups, masks and controls above it.</summary>
    private struct Inherited
    {
        public float Alpha;
        public Color Tint;
        public Vector3 Shift;
        public Rect? Clip;
        public bool IsGrey;
        /// <summary>
        /// Stays set for the whole subtree, whereas each control with looks sets Tint and IsGrey
        /// anew.
        /// </summary>
        public bool IsLocked;

        public void Apply(AlphaGroup group)
        {
            Alpha *= Math.Clamp(group.Alpha, 0, 1);
            IsLocked |= !group.Interactable;
        }

        public void Apply(Control control)
        {
            // IsHeld is not consulted, so a held control keeps its usual look.
            bool isUsable = control.Interactable && !IsLocked;
            (Tint, float sunk) = control.AdvanceLook(isUsable);
            IsGrey = !isUsable && control.GreyWhenDisabled;
            // Turns the sink from the control's units into world space; at scale 2, a sink of 3
            // moves it by 6. Shifts of nested controls add up.
            if (sunk != 0)
                Shift += Vector3.TransformNormal(new Vector3(0, -sunk, 0), control.Transform.LocalToWorld);
        }

        /// <summary>
        /// Nested masks leave only their common area.
        /// </summary>
        public void ClipTo(Rect area) => Clip = Clip?.Intersect(area) ?? area;
    }
}
