using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>Tells an installation from others, and nothing of its player code.</summary>
public static class DeviceId
{
    public static string Of(string playerCode) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"device {playerCode}")), 0, 16);
}
