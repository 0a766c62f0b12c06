namespace Longball.Game.Screens.Team;

/// <summary>A look, and the figure that shows it.</summary>
public interface ILookModel
{
    PlayerCostumeData Look { get; }

    /// <summary>The cameras for the whole figure and for its face.</summary>
    (E_CAMERA_TYPE2 Body, E_CAMERA_TYPE2 Face) Cameras { get; }

    /// <summary>Rebuilds the figure after a change of its look.</summary>
    /// <param name="keepMotion">False after a change of the batting hand, which the motions depend on.</param>
    void Redress(bool keepMotion = true);

    /// <summary>Turns the figure to an angle in degrees: 0 faces the camera, 90 the left edge of the screen.</summary>
    void Turn(int degrees);

    void ApplyHeight();

    void ApplyBodyData();

    void ApplyFaceData();
}
