namespace Tunora;

/// <summary>A mark for scene data; it has no behaviour.</summary>
public sealed class TnAudioLOD : Component;
