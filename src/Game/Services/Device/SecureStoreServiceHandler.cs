namespace Wrenfield.Utils;

/// <summary>
/// The system's own store for secrets. There is none here, and the support identifier, the only one who would use it, lies in a file.
/// </summary>
public static class SecureStoreServiceHandler
{
    public static string GetSecureStoreSession(string key, string group, string service, bool force) => "Editor-Test";
    public static void SetSecureStoreSession(string id, string key, string group, string service) { }
    public static void DeleteUserSession(string key, string group, string service) { }
}
