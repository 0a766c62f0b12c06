namespace Longball.Game.Net;

public class NetworkClient
{
}
