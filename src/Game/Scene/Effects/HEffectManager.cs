namespace Longball.Game.Scene;

/// <summary>The pool of effects by template path, and the rules for which hit gets which effect.</summary>
public sealed class HEffectManager
{
    public const string PlainHit = "FX/FX_HIT01";
    public const string StrongHit = "FX/FX_HIT01_Mega";
    public const string ComboHit = "FX/FX_HIT01_Mega_HDerby";
    public const string FeverHit = "FX/FX_HIT01_Mega_HDerby_Fever";
    public const string StadiumImpact = "FX/FX_HIT01_Mega_HDerby_Stadium";
    public const string Fireworks = "FX/FX_Homerun";

    private const string PowerTail = "Ball/NHitBall_Practice_Lv2";

    private static readonly string[] s_derbyEffects =
    [
        PlainHit, StrongHit, ComboHit, FeverHit, StadiumImpact, Fireworks,
        "Ball/NHitBall_Mega", "Ball/NHitBall_Fever", PowerTail,
    ];

    private readonly List<EffectData> m_backList = [];
    private readonly List<EffectData> m_List = [];
    private SceneObject? m_Root;

    /// <summary>Returns the effect for a hit in a home-run derby.</summary>
    public static string ChooseHitEffect(float hitPower, int combo, bool inFever)
    {
        if (inFever && hitPower > Rule(SI2_GAME_RULE_DEFINE.E_HOMERUN_FEVER_TRAIL))
        {
            return FeverHit;
        }

        if (combo >= Rule(SI2_GAME_RULE_DEFINE.E_HOMERUN_COMBO_HIT_COUNT)
            && hitPower > Rule(SI2_GAME_RULE_DEFINE.E_HOMERUN_COMBO_TRAIL))
        {
            return ComboHit;
        }

        return hitPower < Rule(SI2_GAME_RULE_DEFINE.E_HOMERUN_NORMAL_HIT_EFFECT_POWER) ? PlainHit : StrongHit;
    }

    /// <param name="root">Parent of the effects that wait in the pool.</param>
    public void Initialize(SceneObject root) => m_Root = root;

    /// <summary>Loads the effects of a derby, so that its first hit does not wait for them.</summary>
    public void Preload_For_HomerunDerby() => PreLoad(s_derbyEffects);

    /// <summary>Loads the effects of a match with fielders.</summary>
    public void Preload_For_Ingame() => PreLoad(PlainHit, StrongHit, StadiumImpact);

    /// <summary>Loads a few hit effects. Batting practice loads the effects of a derby instead.</summary>
    public void Preload_For_Practice() => PreLoad(PlainHit, StrongHit, StadiumImpact, PowerTail, "Ball/NHitBall_Practice_Lv1");

    /// <summary>Whether an effect of this path waits in the pool.</summary>
    public bool IsExitEffect(string path) => FindPooled(path) is not null;

    public EffectData? GetEffect(string path)
    {
        EffectData? effect = FindPooled(path) ?? HDATA.IF.LoadObject(path)?.GetOrAdd<EffectData>();
        if (effect is not null)
        {
            m_backList.Remove(effect);
            effect.m_strName = path;
            effect.StartLife();
        }

        return effect;
    }

    public void AddBack(EffectData effect)
    {
        m_List.Remove(effect);
        if (!effect.IsDestroyed && !m_backList.Contains(effect))
        {
            effect.Owner.SetActive(false);
            effect.Owner.SetParent(m_Root);
            m_backList.Add(effect);
        }
    }

    public EffectData? GetHitBallTail(string path)
    {
        EffectData? tail = GetEffect(path);
        tail?.OnNotControlEff();
        return tail;
    }

    /// <summary>Shows a hit's effect in a match with fielders. Only the hit's power matters.</summary>
    public void OnHitEffect(Vector3 point, float hitPower) =>
        Show(hitPower < Rule(SI2_GAME_RULE_DEFINE.E_NORMAL_HIT_MEGA_EFFECT_POWER) ? PlainHit : StrongHit, point);

    public void OnHitEffectfByHomerunDerby(Vector3 point, float hitPower) =>
        Show(ChooseHitEffect(hitPower, KOV.DERBY_MANAGER.ComboCnt, KOV.DERBY_MANAGER.IsFeverRunning), point);

    public void OnHitGroundEffect(Vector3 point, bool bSound)
    {
        if (bSound)
        {
            SoundManager.Instance.Play(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_tornado, 0, false);
        }

        ShowInStadium(StadiumImpact, point);
    }

    /// <summary>Shows fireworks beyond the outfield wall, in the direction of the ball.</summary>
    public void OnHomerunEffect(Vector3 ball)
    {
        const float Distance = 138;
        ShowInStadium(Fireworks, (ball with { Y = 0 }).Normalized() * Distance);
    }

    /// <summary>
    /// Destroys the pooled effects and those in the stadium. Effects still playing at the bat return to the pool by themselves.
    /// </summary>
    public void Clear()
    {
        foreach (EffectData effect in m_backList.Concat(m_List))
        {
            effect.Owner.DestroyNow();
        }

        m_backList.Clear();
        m_List.Clear();
    }

    private void PreLoad(params ReadOnlySpan<string> paths)
    {
        foreach (string path in paths)
        {
            if (!IsExitEffect(path))
            {
                GetEffect(path)?.EffectBackup();
            }
        }
    }

    private static int Rule(SI2_GAME_RULE_DEFINE eRule) => KOV.TBL.Get<SI2GameRuleTBL>().GetValue(eRule);

    private EffectData? FindPooled(string path)
    {
        m_backList.RemoveAll(static effect => effect.IsDestroyed);
        foreach (EffectData effect in m_backList)
        {
            if (effect.m_strName == path)
            {
                return effect;
            }
        }

        return null;
    }

    private EffectData? Show(string path, Vector3 point)
    {
        EffectData? effect = GetEffect(path);
        effect?.Transform.Position = point;
        return effect;
    }

    private void ShowInStadium(string path, Vector3 point)
    {
        if (Show(path, point) is { } effect)
        {
            m_List.Add(effect);
        }
    }
}
