using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>The id by which a server knows an installation. It reveals nothing about the player code it is made from.</summary>
public static class DeviceId
{
    public static string Of(string playerCode) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"device {playerCode}")), 0, 16);
}
