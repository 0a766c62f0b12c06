namespace Longball.Game.Actions;

// What follows when a runner has come to the end of a run, a slide or a lead.
public sealed partial class TBAE_BBPlayer;
