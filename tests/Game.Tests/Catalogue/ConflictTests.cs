/*
 * Checks how CloudSaveConflictResolver uploads and loads sticker images when the store holds two
 * versions of them. A real PersistenceService works on a fake Store, whose fields decide which
 * keys are in conflict and what goes wrong, and a fake Dialogs gives prepared answers and notes
 * whether the overlay is up. Set these fields before the call, since the fakes read them while it
 * runs. Results arrive through subscriptions as the TestApp is stepped.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game.Tests.Catalogue;

/// <summary>The store of this machine never has two versions of an image, so these tests bring one that has.</summary>
public sealed class ConflictTests : IDisposable
{
    readonly TestApp test = new();
    readonly Store store = new();
    readonly Dialogs dialogs = new();
    readonly PersistenceService persistence;

    public ConflictTests() => new SceneObject("Store").Add(persistence = new PersistenceService { RecordsRepository = store });

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Ok in the conflict dialog picks the current version and Yes confirms it. In the second row
    /// No refuses that, the conflict dialog comes back, Cancel picks the incoming version and Yes
    /// confirms.
    /// </summary>
    [Theory]
    [InlineData("Ok Yes", ConflictChoice.Current)]
    [InlineData("Ok No Cancel Yes", ConflictChoice.Incoming)]
    public void One_choice_settles_all_images_of_a_sticker(string answers, ConflictChoice choice)
    {
        store.InConflict = ["fox_2_UserComposite", "fox_2_UserColor"];
        dialogs.Answers = new(answers.Split(' ').Select(Enum.Parse<DialogResult>));
        Assert.Equal([true], Upload());
        Assert.Equal([("fox_2_UserComposite", choice), ("fox_2_UserColor", choice)], store.Settled);
        // The user sees the UI image, although only the composite and the colour image are in
        // conflict.
        Assert.Equal(AddressOf("fox_2_UserUI_512"), dialogs.Shown!.Incomining!.Value);
        // No answer is left over, so exactly the expected dialogs were shown.
        Assert.Equal((0, false), (dialogs.Answers.Count, dialogs.IsCovered));
    }

    /// <summary>
    /// A null result means that nothing is heard: either the push throws, or the listener leaves
    /// before the first step.
    /// </summary>
    [Theory]
    [InlineData("nothing", true)]
    [InlineData("an error", false)]
    [InlineData("a crash", null)]
    [InlineData("nobody waits", null)]
    public void The_overlay_goes_however_an_upload_ends(string trouble, bool? result)
    {
        store.Trouble = trouble;
        Assert.Equal(result == null ? [] : [result.Value], Upload(steps: trouble == "nobody waits" ? 0 : 10));
        Assert.Equal((true, false), (dialogs.WasCovered, dialogs.IsCovered));
    }

    [Fact]
    public void A_load_settles_the_others_too_and_brings_the_kind_that_was_asked_for()
    {
        store.InConflict = ["fox_UserUI_512", "fox_UserMask_512"];
        // Cancel chooses the incoming version, Yes confirms it.
        dialogs.Answers = new([DialogResult.Cancel, DialogResult.Yes]);
        Uri? loaded = null;
        CloudSaveConflictResolver.ResolveConflictsWhenLoading(dialogs, persistence, "fox", StickerImageType.UserMask_512)
            .Subscribe(settled => loaded = settled!.Value!.Value);
        test.Step(10);
        // Two images are settled though only the mask was asked for, and the address is that of
        // the mask.
        Assert.Equal((AddressOf("fox_UserMask_512/Incoming"), 2, false), (loaded, store.Settled.Count, dialogs.IsCovered));
    }

    static Uri AddressOf(string key) => new("file:///" + key);
    static RecordedValue<Uri> VersionOf(string key) => new(default, default, AddressOf(key), false);

    /// <returns>What was heard until the listener left.</returns>
    List<bool> Upload(int steps = 10)
    {
        var heard = new List<bool>();
        // The index becomes part of the keys: fox with 2 gives fox_2_UserComposite and the like.
        var images = new StickerUploadData("fox", AddressOf("ui"), AddressOf("composite"), AddressOf("color"), null, null, ItemIndex: 2);
        // The empty error handler swallows a crash, which then shows only as an empty list.
        // Leaving the method ends the subscription, so callers look at the overlay after the
        // listener has gone.
        using var listening = CloudSaveConflictResolver.TryUploadResolvingConflicts(persistence, dialogs, images).Subscribe(heard.Add, _ => { });
        test.Step(steps);
        // Without a step the upload is still under way and covered; after ten it must have ended.
        Assert.Equal(steps == 0, dialogs.IsCovered);
        return heard;
    }

    sealed class Store : IRecordsRepository
    {
        public string[] InConflict = [];
        public string Trouble = "";
        public List<(string Key, ConflictChoice Choice)> Settled { get; } = [];

        /// <summary>
        /// Finds a record for any key, but only of type Uri; for another type the cast gives null
        /// and the answer is false. Records are made anew each time, as what has to last is in the
        /// Store.
        /// </summary>
        public bool TryGetRecord<T>(string key, [NotNullWhen(true)] out IRecord<T>? record) => (record = new Record(this, key) as IRecord<T>) != null;
    }

    /// <summary>The record, its answer and its conflict in one.</summary>
    sealed class Record(Store store, string key) : WaitForValue<Uri>, IRecord<Uri>, IConflict<Uri>
    {
        public string Key => key;
        public RecordedValue<Uri>? LatestValue => null;
        /// <summary>
        /// There is a value only without conflict and error, so a waiting caller meets just one of
        /// the three.
        /// </summary>
        public override RecordedValue<Uri>? Value => Conflict == null && Error == null ? VersionOf(key) : null;
        public override IConflict<Uri>? Conflict => store.InConflict.Contains(key) ? this : null;
        /// <summary>
        /// Only the colour image fails, while the others of the same upload succeed.
        /// </summary>
        public override CloudSaveError? Error => store.Trouble == "an error" && key.EndsWith("UserColor") ? new(1, "full") : null;
        public RecordedValue<Uri> Current => VersionOf(key + "/Current");
        public RecordedValue<Uri> Incomining => VersionOf(key + "/Incoming");

        public override bool Cancel() => false;
        public WaitForValue<Uri> PullValue() => this;
        /// <summary>
        /// The pushed address isn't kept; the outcome depends on the store's fields alone. A crash
        /// is thrown at once and not reported as an Error.
        /// </summary>
        public WaitForValue<Uri> PushValue(Uri value) => store.Trouble == "a crash" ? throw new IOException() : this;

        public WaitForValue<Uri> SolveConflict(ConflictChoice choice)
        {
            store.Settled.Add((key, choice));
            // The choice becomes part of the address, as in fox_UserMask_512/Incoming, so a test
            // can tell which version came back.
            return new NotFetchedWaitForValue<Uri>(VersionOf($"{key}/{choice}"));
        }
    }

    sealed class Dialogs : IDialogService, ICloudConflictDialog
    {
        /// <summary>
        /// Taken in order, one per dialog. A dialog too many finds the queue empty and throws.
        /// </summary>
        public Queue<DialogResult> Answers = [];
        public IConflict<Uri>? Shown;
        /// <summary>
        /// WasCovered is never reset, so it still proves after the end that the overlay had been
        /// up.
        /// </summary>
        public bool IsCovered, WasCovered;

        public void ShowLoadingOverlay(string text) => IsCovered = WasCovered = true;
        public void HideLoadingOverlay() => IsCovered = false;
        public void ShowUserDialog(string text, DialogButtonOptions buttons, Action<DialogResult> onResult) => onResult(Answers.Dequeue());

        public void ShowCloudConflictUserDialog(IConflict<Uri> conflict, Action<DialogResult> onResult)
        {
            // The overlay has to be gone before the user is asked.
            Assert.False(IsCovered);
            Shown = conflict;
            onResult(Answers.Dequeue());
        }

        /// <summary>
        /// These dialogs have no place in a conflict; calling one makes the test fail instead of
        /// passing unnoticed.
        /// </summary>
        public void ShowInfo(string text, Action? onClosed) => throw new NotSupportedException();
        public bool ShowError(string text, string errorCode, Action? onClosed) => throw new NotSupportedException();
        public void ShowGoToStoreReviewDialog(Action? onClosed) => throw new NotSupportedException();
        public void ShowEmailSupportDialog(Action? onClosed) => throw new NotSupportedException();
    }
}
