namespace Tunora.Editor;

/// <summary>Marks an object that authoring tools play clips on.</summary>
public sealed class TnEditorPlayer : Component;
