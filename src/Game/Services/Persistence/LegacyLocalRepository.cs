using System.Diagnostics.CodeAnalysis;

namespace Orvane.Persistence;

/// <summary>
/// The child's images on this machine. A key is an image's file name without its extension; the record of a <see cref="Uri"/> says where the
/// image lies, that of a <see cref="Texture"/> holds the image itself. Nothing here is ever in conflict.
/// </summary>
public sealed class LegacyLocalRepository : IRecordsRepository
{
    readonly Dictionary<string, TextureRecord> textureRecords = [];

    /// <summary>Masks keep hard edges, so they are PNG; the rest is JPEG. A key may come from a file: it leads to no other folder.</summary>
    public static string GetRelativeUserImagePath(string key) =>
        $"Data/UserStickers/{Path.GetFileName(key.Replace('\\', '/'))}{(key.Contains("UserMask", StringComparison.Ordinal) ? ".png" : ".jpg")}";

    public static string GetFullUserImagePath(string key) => Path.Combine(App.Current.DataFolder, GetRelativeUserImagePath(key));

    public bool TryGetRecord<T>(string key, [NotNullWhen(true)] out IRecord<T>? record)
    {
        object? found = null;
        if (typeof(T) == typeof(Uri))
        {
            found = new LocalRecord(key);
        }
        else if (typeof(T) == typeof(Texture))
        {
            found = textureRecords.TryGetValue(key, out var kept) ? kept : textureRecords[key] = new TextureRecord(key);
        }
        record = (IRecord<T>?)found;
        return record != null;
    }

    /// <summary>Where an image lies. Who saves one has written the file already, so there is nothing to push.</summary>
    sealed class LocalRecord : IRecord<Uri>
    {
        public LocalRecord(string key)
        {
            Key = key;
            var now = App.Current.Clock.UtcNow;
            LatestValue = new RecordedValue<Uri>(now, now, UserImageFile.AddressOf(GetFullUserImagePath(key)), false);
        }

        public string Key { get; }
        public RecordedValue<Uri> LatestValue { get; }
        public WaitForValue<Uri> PullValue() => new NotFetchedWaitForValue<Uri>(LatestValue);
        public WaitForValue<Uri> PushValue(Uri value) => PullValue();
    }

    /// <summary>The image of a key. It owns the texture of its latest value: the next pull destroys it.</summary>
    sealed class TextureRecord(string key) : IRecord<Texture>
    {
        readonly string localSavePath = GetFullUserImagePath(key);

        public string Key => key;
        public RecordedValue<Texture>? LatestValue { get; private set; }

        public WaitForValue<Texture> PullValue()
        {
            var texture = UserImageFile.Read(localSavePath);
            var date = LatestValue?.LastModificationDateUTC ?? App.Current.Clock.UtcNow;
            LatestValue?.Value?.Dispose();
            return Hold(date, texture);
        }

        public WaitForValue<Texture> PushValue(Texture value)
        {
            AtomicFile.Write(localSavePath, value.EncodeJpeg());
            return Hold(App.Current.Clock.UtcNow, value);
        }

        NotFetchedWaitForValue<Texture> Hold(DateTime date, Texture? texture) =>
            new(LatestValue = new RecordedValue<Texture>(date, date, texture, false));
    }
}
