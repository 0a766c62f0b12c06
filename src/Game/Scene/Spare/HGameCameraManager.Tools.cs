using System.Text;

namespace Longball.Game.Scene;

// Sets up other cameras, aims the game camera, and saves its settings.
public sealed partial class HGameCameraManager
{
    /// <summary>Sets up another camera from the first row of a view.</summary>
    public static void UpdateCameraData2Camera(Camera uCamera, E_CAMERA_TYPE2 eCType)
    {
        if (KOV.TBL.Get<SI2CameraDataTBL>().FindFromTBL(eCType, out SICameraGroup? group) && group.GetCamera(0) is { } row)
        {
            UpdateCameraData(uCamera, row);
        }
    }

    /// <summary>The index that the camera table gives for the current row.</summary>
    public ushort GetCameraIndex() => m_CurCameraData.m_CameraIndex;

    public void MainCameraLookat(Vector3 v3Pos) => MAIN_TRANSFORM.LookAt(v3Pos);

    /// <summary>Writes the game camera's settings to a file in the data folder.</summary>
    public void LogMainCamera(string fileName)
    {
        Vector3 place = MAIN_TRANSFORM.Position;
        Vector3 turn = MAIN_TRANSFORM.EulerAngles;
        float[] numbers =
        [
            place.X, place.Y, place.Z, turn.X, turn.Y, turn.Z,
            MAIN_CAMERA.FieldOfView, MAIN_CAMERA.Near, MAIN_CAMERA.Far,
            MAIN_CAMERA.ShadowDistance, m_CurCameraData.m_ShadowCascade,
        ];
        string[] start = [((int)CAMERA_TYPE).Text(), "0", $"{CAMERA_TYPE}"];
        string line = string.Join(TextColumnReader.Separator, start.Concat(numbers.Select(number => number.Text())));
        DataFiles.Write(fileName, Encoding.UTF8.GetBytes(line + Environment.NewLine));
    }
}
