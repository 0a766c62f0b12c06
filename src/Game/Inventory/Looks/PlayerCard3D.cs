namespace Longball.Game.Inventory;

/// <summary>Holds the menu figure of one card, built from a copy of the card's look.</summary>
public sealed class PlayerCard3D : TPCacheObject
{
    private readonly PlayerCostumeData m_PlayerCostumeData = new();

    public TBAEUIPlayer? m_SelectPlayer { get; private set; }

    /// <summary>Builds the card as a batter without a bat.</summary>
    public void SetTargetPlayer(PlayerCard card, TEAM_TYPE teamType, SceneObject? parent) =>
        RefreshModel(card, teamType, parent, E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_NO_BAT);

    public void RefreshModel(PlayerCard card, TEAM_TYPE teamType, SceneObject? parent, E_UIPLAYER_BUILD_TYPE eBuildType) =>
        Build(card, parent, eBuildType, figure => figure.BuildEquipByDisplay(card, teamType, eBuildType));

    /// <summary>Builds the card's figure in the gear of the given team.</summary>
    public void RefreshModel(VEXIL_TEAM_INFO team, PlayerCard card, SceneObject? parent, E_UIPLAYER_BUILD_TYPE eBuildType) =>
        Build(card, parent, eBuildType, figure => figure.BuildEquipByDisplayPhoto(team, card, eBuildType));

    /// <summary>Copies a look for the figure to use.</summary>
    public void CopyPCData(PlayerCostumeData look) => m_PlayerCostumeData.CopyData(look);

    public void SetActiveSpiner(bool bActive) => m_SelectPlayer?.SetActiveSpiner(bActive);

    public void SetActiveBat(bool bActive) => m_SelectPlayer?.SetActiveBat(bActive);

    public void PlayAnimation(string name, float fade = 0) => m_SelectPlayer?.PlayAnimationString(name, fade);

    /// <param name="open">Degrees by which the whole figure turns to show its chest to a viewer in front of it.</param>
    public void PlayBatterWait(float open = 0)
    {
        bool left = m_PlayerCostumeData.IS_LEFTHITTER;
        m_SelectPlayer?.PlayAnimationString(left ? "B_L_wait" : "B_R_wait", 0.05f);
        m_SelectPlayer?.SetRotate(Maths.Euler(0, left ? open : -open, 0));
    }

    public void SetPosition(Vector3 position) => m_SelectPlayer?.SetPosition(position);

    public Vector3 GetPosition() => m_SelectPlayer?.GetPosition() ?? Vector3.Zero;

    public void SetPositionZ(float z) => m_SelectPlayer?.SetPositionZ(z);

    public void InitRotate() => m_SelectPlayer?.InitPosition_Roate();

    public void Destroy() => Clear();

    public void Clear()
    {
        m_SelectPlayer?.Destroy();
        m_SelectPlayer = null;
        m_PlayerCostumeData.Clear();
    }

    private void Build(PlayerCard card, SceneObject? parent, E_UIPLAYER_BUILD_TYPE eBuildType, Action<TBAEUIPlayer> dress)
    {
        Clear();
        CopyPCData(card.m_CostumeInfo);
        TBAEUIPlayer figure = new TBAEUIPlayer { CSDATA = m_PlayerCostumeData };
        m_SelectPlayer = figure;
        figure.SetPlayerCard(card);
        figure.BuildPlayerByDisplay(m_PlayerCostumeData, eBuildType);
        dress(figure);
        figure.ApplyLook();
        figure.BuildMotionList(eBuildType);
        figure.SetParent(parent);
        figure.InitPosition_Roate();
        figure.PlayAnimationString("Gesture_StandIdle_1");
        figure.UpdateAnimation(0);
        figure.OBJECT?.SetLayerRecursively((int)SCENE_LAYER.eSL_PLAYER);
    }
}
