namespace Longball.Engine;

/// <summary>The graphics driver refuses a shader of the game. Its name and the shader's are the message.</summary>
public sealed class DriverException(string message) : Exception(message);
