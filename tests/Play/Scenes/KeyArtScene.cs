using SkiaSharp;

namespace Longball.Play;

/// <summary>
/// Renders the picture behind the title and the loading screen to assets/Account/KeyArt.png: the user's own player before the
/// blurred park at night. KeyArtAce.png shows him alone. Run it again when his figure or the park has changed.
/// </summary>
[ByHand]
internal sealed class KeyArtScene : ParkViewScene
{
    private const int Width = 2276;
    private const int Height = 1280;
    private const int Oversampling = 2;
    private const uint HomePark = 10107;

    private static readonly SKRect s_whole = SKRect.Create(Width, Height);

    /// <summary>Where the player is drawn: a portrait window of 9 : 16 still shows the tip of his bat.</summary>
    private static readonly SKRect s_ace = SKRect.Create(0.008f * Width, 0.03f * Height, 0.97f * Width, 0.97f * Height);

    private static readonly SKSamplingOptions s_smooth = new(SKFilterMode.Linear);

    protected override void Look()
    {
        Quality.Level = QualityLevel.High;
        Ground.InitializeFromHomeTeamUID2(
            HomePark, HGroundManager.E_HGROUND_TYPE.eGRT_HDERBY, HGroundManager.enumLightType.night);
        KOV.CROWD_MANAGER!.SetActiveCrowdGroup(true);
        KOV.CROWD_MANAGER.React(CrowdMoment.HomeRun);
        Seconds(1);
        Aim(new("park", new(0, 1.2f, 4), -15.5f, -24.5f, 42));
        Camera.PostProcess = true;
        using SKImage park = Take();
        PoseAce();
        Aim(new("ace", new(-0.71f, 0.85f, 2.95f), -10.8f, 168, 42));
        using SKImage ace = Take();
        Save("KeyArt", canvas => Compose(canvas, park, ace));
        Save("KeyArtAce", canvas =>
        {
            canvas.DrawImage(ace, s_ace, s_smooth);
            Shade(canvas, SKBlendMode.SrcATop);
        });
    }

    private static void Save(string name, Action<SKCanvas> paint) => File.WriteAllBytes(
        Path.Combine(Assets.SourceFolder, "Account", $"{name}.png"), Texture.Paint(Width, Height, paint).EncodePng());

    private static void Compose(SKCanvas canvas, SKImage park, SKImage ace)
    {
        using var unfocused = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(4, 4) };
        canvas.DrawImage(park, s_whole, s_smooth);
        canvas.DrawImage(park, s_whole, s_smooth, unfocused);

        using var halo = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 0, 36, 36, new SKColor(0x90FFE2B8)) };
        canvas.DrawImage(ace, s_ace, s_smooth, halo);
        Shade(canvas, SKBlendMode.SrcOver);
    }

    /// <summary>Darkens the lower part of the picture.</summary>
    private static void Shade(SKCanvas canvas, SKBlendMode blending)
    {
        using var shade = new SKPaint
        {
            BlendMode = blending,
            Shader = SKShader.CreateLinearGradient(
                new(0, Height * 0.62f), new(0, Height),
                [new SKColor(0x00070D22), new SKColor(0xF0070D22)], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(s_whole, shade);
    }

    /// <summary>Poses the player in the follow-through of his swing, and hides everything else from the camera.</summary>
    private void PoseAce()
    {
        const E_UIPLAYER_BUILD_TYPE Build = E_UIPLAYER_BUILD_TYPE.eUBT_ATTACK_WITH_BAT;
        const byte OwnClub = 12;
        PlayerCard card = Card(PlayerCard.AceCardID);
        var figure = new TBAEUIPlayer();
        figure.SetPlayerCard(card);
        figure.BuildPlayerByDisplay(card.m_CostumeInfo, Build);
        figure.BuildEquipByDisplay(card, TEAM_TYPE.eTM_HOME, Build, OwnClub);
        figure.ApplyLook();
        figure.SetActiveBat(true);
        figure.PlayAnimationID(Animator.Hash("B_R_hit"), 0.268f);
        figure.UpdateAnimation(0);
        figure.OBJECT!.Get<Animator>()!.Speed = 0;

        const int Layer = (int)SCENE_LAYER.eSL_PLAYER;
        figure.OBJECT.GetAllInChildren<Renderer>().ForEach(part => part.Owner.Layer = Layer);
        Camera.LayerMask = 1 << Layer;
        Camera.DrawsSky = false;
        Camera.PostProcess = false;
        Camera.ClearColor = default;
    }

    private SKImage Take()
    {
        Frames();
        var target = new RenderTexture(Width * Oversampling, Height * Oversampling);
        Camera.Render(target);
        SKImage image = target.ToImage();
        target.Release();
        return image;
    }
}
