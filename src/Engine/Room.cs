namespace Longball.Engine; internal static class Room;
