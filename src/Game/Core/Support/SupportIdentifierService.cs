namespace Wrenfield.Core;

/// <summary>A text that a parent can quote to customer support. It lies in a small file, so that it outlives the settings.</summary>
public sealed class SupportIdentifierService : Singleton<SupportIdentifierService>
{
    const string fileName = "uuid.txt";

    static string mUUID = "";

    public static bool HasUUID => mUUID != "";

    /// <summary>Empty while there is none.</summary>
    public static string GetUUID() => mUUID;

    public static void SetUUID(string uuid)
    {
        mUUID = uuid;
        Log.Detail($"[SupportIdentifierService::SetUUID] Saving new Support Identifier {uuid}.");
        _ = App.Current.Files.Write(PathOf(App.Current), () => System.Text.Encoding.UTF8.GetBytes(uuid));
    }

    public static void ClearUUID() => SetUUID("");

    protected override void OnInitialize() => mUUID = App.Files.Read(PathOf(App), System.Text.Encoding.UTF8.GetString)?.Trim() ?? "";

    static string PathOf(App app) => Path.Combine(app.DataFolder, fileName);
}
