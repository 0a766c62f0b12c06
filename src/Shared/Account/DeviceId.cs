using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>The id by which a server knows an installation. Keep it secret: a server can return the player code for it.</summary>
public static class DeviceId
{
    public static string Of(string playerCode) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"device {playerCode}")), 0, 16);
}
