using System.Security.Cryptography;
using System.Text;

namespace Orvane.Outreach;

/// <summary>Each program has a file of its own on the server, named by the hash of its id.</summary>
public static class FeedAddress
{
    public static string Of(string serviceUrl, string kind, string store, int folderLetters, string? programId = null)
    {
        if (serviceUrl == "")
        {
            return "";      // nobody is asked, and hashing would load 5 MB of library
        }
        string hash = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(programId ?? ConfigurationService.Instance.BundleId)));
        return $"{serviceUrl}/media/{kind}/{store}/{hash[..folderLetters]}/{hash}.json";
    }
}
