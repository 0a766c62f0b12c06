namespace Longball.Game.Screens.Team;

/// <summary>A look that is being edited, and the figure that shows it.</summary>
public interface ILookModel
{
    PlayerCostumeData Look { get; }

    /// <summary>The cameras before all of him and before his face.</summary>
    (E_CAMERA_TYPE2 Body, E_CAMERA_TYPE2 Face) Cameras { get; }

    /// <summary>Builds the figure anew, since it now wears other parts.</summary>
    /// <param name="keepMotion">False when it has changed hands, which its motions depend on.</param>
    void Redress(bool keepMotion = true);

    /// <summary>Turns him to his left by so many degrees, seen from the camera's side.</summary>
    void Turn(int degrees);

    void ApplyHeight();

    void ApplyBodyData();

    void ApplyFaceData();
}
