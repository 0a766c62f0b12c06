namespace Longball.Game.Actions;

// What follows when a fielder has reached the ball or his post.
public sealed partial class TBAE_BBPlayer;
