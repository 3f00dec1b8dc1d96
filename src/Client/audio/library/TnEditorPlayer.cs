namespace Tunora.Editor;

/// <summary>Marks an object that authoring tools play clips on. For scripts only.</summary>
public sealed class TnEditorPlayer : Component;
