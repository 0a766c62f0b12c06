namespace Longball.Game.Actions;

// A fielder's runs to the ball and to his post, and his catches.
public sealed partial class TBAE_BBPlayer;
