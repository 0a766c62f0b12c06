namespace Longball.Game.Actions;

// What follows when a fielder has thrown, received or tagged.
public sealed partial class TBAE_BBPlayer;
