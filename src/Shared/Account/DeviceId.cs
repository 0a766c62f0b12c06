using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>The id of an installation. It reveals nothing about the player code that it is made from.</summary>
public static class DeviceId
{
    public static string Of(string playerCode) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"device {playerCode}")), 0, 16);
}
