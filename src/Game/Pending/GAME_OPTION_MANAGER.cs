namespace Longball.Game.Account;

public static class GAME_OPTION_MANAGER
{
    public static float CROWD_AMOUNT { get; set; } = 30;
    public static SI_LANGUAGE_TYPE m_LanguageType = SI_LANGUAGE_TYPE.E_EN;
    public static bool m_MetricSystem;
    public static float m_fCrowdAmount = 1, m_fStickOption = 50;
    public static byte m_btBatCamera, m_btFeverCamera;
    public static E_CAMERA_TYPE2 GetBatCamera(E_CAMERA_TYPE2 eCamType) => eCamType;
    public static E_CAMERA_TYPE2 GetFeverCamera(E_CAMERA_TYPE2 eCamType) => eCamType;
    public static void SaveGameOptionData() { }
    public static bool BGM_SOUND_ON { get; set; } = true;
    public static bool EFFECT_SOUND_ON { get; set; } = true;
    public static bool AMBIENT_SOUND_ON { get; set; } = true;
}
