using SkiaSharp;

namespace Longball.Play;

/// <summary>
/// Takes the picture behind the title and the loading screen, and writes it to assets/Account/KeyArt.png: the night park out
/// of focus, and the ace before it. Run it again when either has changed.
/// </summary>
[ByHand]
internal sealed class KeyArtScene : ParkViewScene
{
    private const int Width = 2276;
    private const int Height = 1280;
    private const int Oversampling = 2;
    private const uint HomePark = 10107;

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
        Texture picture = Texture.Paint(Width, Height, canvas => Compose(canvas, park, ace));
        File.WriteAllBytes(Path.Combine(Assets.SourceFolder, "Account", "KeyArt.png"), picture.EncodePng());
    }

    private static void Compose(SKCanvas canvas, SKImage park, SKImage ace)
    {
        var whole = SKRect.Create(Width, Height);
        using var unfocused = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(4, 4) };
        canvas.DrawImage(park, whole, s_smooth);
        canvas.DrawImage(park, whole, s_smooth, unfocused);

        using var halo = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 0, 36, 36, new SKColor(0x90FFE2B8)) };
        canvas.DrawImage(ace, whole, s_smooth, halo);

        // Dark at the foot, where the words go.
        using var shade = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(
                new(0, Height * 0.62f), new(0, Height),
                [new SKColor(0x00070D22), new SKColor(0xF0070D22)], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(whole, shade);
    }

    /// <summary>Stands the ace at the end of his swing, and leaves the camera nothing else to see.</summary>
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
