namespace Longball.Engine;

/// <summary>The graphics driver refuses a shader of the game. The message names both.</summary>
public sealed class DriverException(string message) : Exception(message);
