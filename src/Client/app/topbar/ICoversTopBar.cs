namespace Arvenhold.Client.Shell;

/// <summary>Marks a window that lies over the whole screen, and keeps the top bar below it.</summary>
public interface ICoversTopBar;
