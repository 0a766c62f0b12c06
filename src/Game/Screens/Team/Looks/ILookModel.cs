namespace Longball.Game.Screens.Team;

/// <summary>A look that is being edited, and the figure that shows it.</summary>
public interface ILookModel
{
    PlayerCostumeData Look { get; }

    /// <summary>Builds the figure anew, since it now wears other parts.</summary>
    /// <param name="keepMotion">False when it has changed hands, which its motions depend on.</param>
    void Redress(bool keepMotion = true);

    void ApplyHeight();

    void ApplyBodyData();

    void ApplyFaceData();
}
