namespace Longball.Game.Screens.Stage { internal static class Room; }
namespace Longball.Game.Screens.Team { internal static class Room; }
