namespace Tunora;

/// <summary>A mark for scene data; it has no behaviour. For scripts only.</summary>
public sealed class TnAudioLOD : Component;
