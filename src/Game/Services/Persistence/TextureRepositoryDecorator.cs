/*
 * Turns a repository of image addresses into one of textures. Only a request for Texture is
 * handled here; one for another type goes straight to the wrapped repository. The record, wait and
 * conflict objects are thin views over their Uri counterparts, and the two Convert methods do the
 * translating whenever a property is read. Pushing runs the other way: the picture becomes a local
 * file, and its address is what the wrapped record stores.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orvane.Persistence;

/// <summary>Shows the images behind another repository's addresses as textures. Who reads one owns it: each reading decodes the file anew.</summary>
public sealed class TextureRepositoryDecorator(IRecordsRepository decoratee) : IRecordsRepository
{
    /// <summary>
    /// One view per key, made at the first lookup that succeeds. A failed lookup leaves no entry,
    /// so the next call asks the wrapped repository again.
    /// </summary>
    readonly Dictionary<string, IRecord<Texture>> textureRecords = [];

    public bool TryGetRecord<T>(string key, [NotNullWhen(true)] out IRecord<T>? record)
    {
        if (typeof(T) != typeof(Texture))
        {
            return decoratee.TryGetRecord(key, out record);
        }
        if (!textureRecords.TryGetValue(key, out var view) && decoratee.TryGetRecord<Uri>(key, out var address))
        {
            textureRecords[key] = view = new TextureRecordDecorator(address);
        }
        // T is Texture here, which the compiler can't know, hence the cast. It lets the null of a
        // failed lookup through.
        record = (IRecord<T>?)view;
        return record != null;
    }

    static RecordedValue<Texture>? ConvertToTextureValue(RecordedValue<Uri>? uriValue)
    {
        if (uriValue == null)
        {
            return null;
        }
        // An address whose file can't be read still gives a value: it keeps both dates, but has a
        // null texture and false as its last argument.
        var texture = uriValue.Value is { } uri ? UserImageFile.Read(uri.LocalPath) : null;
        Log.Info("[CloudSaveNative] TextureRecordDecorator::ConvertToTextureValue");
        return new RecordedValue<Texture>(uriValue.CreationDateUTC, uriValue.LastModificationDateUTC, texture, texture != null);
    }

    static Texture2DConflictDecorator? ConvertToTextureConflict(IConflict<Uri>? conflict) => conflict == null ? null : new(conflict);

    sealed class TextureRecordDecorator(IRecord<Uri> decoratee) : IRecord<Texture>
    {
        readonly Uri localSavePath = UserImageFile.AddressOf(LegacyLocalRepository.GetFullUserImagePath(decoratee.Key));

        public string Key => decoratee.Key;
        public RecordedValue<Texture>? LatestValue => ConvertToTextureValue(decoratee.LatestValue);
        public WaitForValue<Texture> PullValue() => new Texture2DWaitForValueDecorator(decoratee.PullValue());

        public WaitForValue<Texture> PushValue(Texture value)
        {
            // The file comes before the push, because only its address is pushed and must lead to
            // the new picture. The path depends on the key alone, so a later push writes to the
            // same place.
            AtomicFile.Write(localSavePath.LocalPath, value.EncodeJpeg());
            return new Texture2DWaitForValueDecorator(decoratee.PushValue(localSavePath));
        }
    }

    sealed class Texture2DWaitForValueDecorator(WaitForValue<Uri> decoratee) : WaitForValue<Texture>
    {
        public override bool keepWaiting => decoratee.keepWaiting;
        public override RecordedValue<Texture>? Value => ConvertToTextureValue(decoratee.Value);
        public override IConflict<Texture>? Conflict => ConvertToTextureConflict(decoratee.Conflict);
        public override CloudSaveError? Error => decoratee.Error;
        public override bool Cancel() => decoratee.Cancel();
    }

    sealed class Texture2DConflictDecorator(IConflict<Uri> decoratee) : IConflict<Texture>
    {
        public RecordedValue<Texture>? Current => ConvertToTextureValue(decoratee.Current);
        public RecordedValue<Texture>? Incomining => ConvertToTextureValue(decoratee.Incomining);
        public WaitForValue<Texture> SolveConflict(ConflictChoice choice) => new Texture2DWaitForValueDecorator(decoratee.SolveConflict(choice));
    }
}
