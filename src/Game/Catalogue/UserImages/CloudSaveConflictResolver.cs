using System.Reactive.Disposables;
using System.Reactive.Linq;

namespace Orvane.Data;

/// <summary>
/// Stores the images of a sticker, and lets the child choose where the store knows two versions. One choice counts for all images of the
/// sticker. The store of this machine never has two; the overlay and the answer are what is seen of this.
/// </summary>
public static class CloudSaveConflictResolver
{
    static readonly StickerImageType[] kinds =
    [
        StickerImageType.UserUI_512, StickerImageType.UserComposite, StickerImageType.UserColor,
        StickerImageType.UserCompositeCustomMirrored, StickerImageType.UserMask_512,
    ];

    /// <returns>Whether no image reports an error; true also when there is none to store.</returns>
    public static IObservable<bool> TryUploadResolvingConflicts(IPersistenceService persistence,
        IDialogService? dialogs, StickerUploadData stickerData)
    {
        string id = DataServiceExtensions.IdOf(stickerData.StickerId, stickerData.ItemIndex);
        var stores = stickerData.Where(image => image.Uri != null)
            .Select(image => (image.Kind, Store(DataServiceExtensions.KeyOf(id, image.Kind), image.Uri!)));
        return BehindOverlay(dialogs, SolveConflictsWithUserInput(persistence, dialogs, WhenAll(stores)).Select(values => !values.HasError));

        IObservable<WaitForValue<Uri>?> Store(string key, Uri uri) => persistence.SaveAsObservable(key, uri);
    }

    /// <returns>The settled record of the kind asked for.</returns>
    public static IObservable<WaitForValue<Uri>?> ResolveConflictsWhenLoading(IDialogService dialogs,
        IPersistenceService persistence, string stickerID, StickerImageType kind) =>
        BehindOverlay(dialogs, SolveConflictsWithUserInput(persistence, dialogs, GetAll(persistence, stickerID))).Select(values => values[kind]);

    public static IObservable<StickerValues> GetAll(IPersistenceService persistence, string stickerID)
    {
        return WhenAll(kinds.Select(kind => (kind, Fetch(DataServiceExtensions.KeyOf(stickerID, kind)))));

        IObservable<WaitForValue<Uri>?> Fetch(string key) => persistence.GetValueAsObservable<Uri>(key, ignoreConflicts: false);
    }

    public static IObservable<StickerValues> SolveConflictsWithUserInput(IPersistenceService persistence,
        IDialogService? dialogs, IObservable<StickerValues> source)
    {
        return source.SelectMany(values => CreateBestConflict(values) is { } conflict
            ? DisplayConflictResolutionUIAsObservable(dialogs!, conflict).SelectMany(choice =>
            {
                dialogs!.ShowLoadingOverlay(LocalisedTexts.Messages.ms_info_processing);
                return SolveAllConflicts(values, persistence, choice);
            })
            : Observable.Return(values));
    }

    /// <summary>The thumbnail's own conflict, or the first other one with the thumbnail as its picture.</summary>
    public static IConflict<Uri>? CreateBestConflict(StickerValues values)
    {
        var thumbnail = values[StickerImageType.UserUI_512];
        var conflict = thumbnail?.Conflict ?? values.Pairs.Select(p => p.Value?.Conflict).FirstOrDefault(c => c != null);
        return conflict != null && thumbnail is { Conflict: null, Value: { } shown } ? new ConflictDecorator(conflict, shown.Value) : conflict;
    }

    public static IObservable<StickerValues> SolveAllConflicts(StickerValues values, IPersistenceService persistence, ConflictChoice choice) =>
        WhenAll(values.Pairs.Select(p => (p.Kind,
            p.Value?.Conflict is { } conflict ? persistence.ResolveConflictAsObservable(conflict, choice) : Observable.Return(p.Value))))
            .SelectMany(settled => settled.HasConflict ? SolveAllConflicts(settled, persistence, choice) : Observable.Return(settled));

    public static IObservable<ConflictChoice> DisplayConflictResolutionUIAsObservable(IDialogService dialogs, IConflict<Uri> conflict) =>
        Observable.Create<ConflictChoice>(observer =>
        {
            DisplayConflictResolutionUI(dialogs, conflict, choice =>
            {
                observer.OnNext(choice);
                observer.OnCompleted();
            });
            return Disposable.Empty;
        });

    /// <summary>Asks until the child is sure.</summary>
    public static void DisplayConflictResolutionUI(IDialogService dialogs, IConflict<Uri> conflict, Action<ConflictChoice> onChoice)
    {
        dialogs.HideLoadingOverlay();
        ((ICloudConflictDialog)dialogs).ShowCloudConflictUserDialog(conflict, answer =>
        {
            var choice = answer == DialogResult.Ok ? ConflictChoice.Current : ConflictChoice.Incoming;
            dialogs.ShowUserDialog(LocalisedTerms.LocalizationValue.SettingsCanvas.sc_merge_save_confirmation, DialogButtonOptions.YesNo, sure =>
            {
                if (sure != DialogResult.Yes)
                {
                    DisplayConflictResolutionUI(dialogs, conflict, onChoice);
                    return;
                }
                var chosen = choice == ConflictChoice.Current ? conflict.Current : conflict.Incomining;
                Log.Detail($"[DataService] Resolving conflict with {choice.ToString().ToUpperInvariant()} ({chosen?.Value?.LocalPath})");
                onChoice(choice);
            });
        });
    }

    /// <summary>The overlay goes when the result is there, and however else the sequence ends.</summary>
    static IObservable<T> BehindOverlay<T>(IDialogService? dialogs, IObservable<T> source) => dialogs == null ? source : Observable.Defer(() =>
    {
        dialogs.ShowLoadingOverlay(LocalisedTexts.Messages.ms_info_processing);
        var overlay = Disposable.Create(dialogs.HideLoadingOverlay);
        return source.Do(_ => overlay.Dispose()).Finally(overlay.Dispose);
    });

    /// <summary>All at once; gives one result when the last has answered, also when there are none.</summary>
    static IObservable<StickerValues> WhenAll(IEnumerable<(StickerImageType Kind, IObservable<WaitForValue<Uri>?> Value)> sources) =>
        sources.Select((source, i) => source.Value.Select(value => (i, source.Kind, value))).Merge().ToList()
            .Select(all => new StickerValues([.. all.OrderBy(v => v.i).Select(v => (v.Kind, v.value))]));
}
