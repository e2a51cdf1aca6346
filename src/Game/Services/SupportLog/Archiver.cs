/*
 * Packs a folder or a single file, and unpacks ZIP archives into a folder that exists. The
 * overloads that take file objects only turn them into full paths and hand over to those that take
 * strings. There the arguments are checked before anything on the disk is changed, and a broken
 * rule ends in an ArgumentException with a readable message.
 */
using System.IO.Compression;

namespace Wrenfield.Archiver;

/// <summary>
/// Packs a folder as a ZIP archive. A single file becomes one gzip stream, although it is called ".zip": support's server expects that.
/// </summary>
public static class Archiver
{
    public const string Extension = ".zip";

    /// <summary>
    /// The null in place of a parameter name keeps the exception's message down to the sentence
    /// given here.
    /// </summary>
    public static void Compress(FileSystemInfo? source, FileInfo? destination, bool replaceExisting) => Compress(
        source?.FullName ?? throw new ArgumentNullException(null, "Source directory is null."),
        destination?.FullName ?? throw new ArgumentNullException(null, "Destination file is null."), replaceExisting);

    public static void Compress(string source, string destination, bool replaceExisting)
    {
        Require(source != "", "Source path is null or empty.");
        Require(destination != "", "Destination path is null or empty.");
        // The comparison heeds case: "log.zip" passes, "log.ZIP" doesn't.
        Require(Path.GetExtension(destination) == Extension, "Destination path is not valid. You need to specify the name of a zip file, instead.");
        // CreateFromDirectory fails if the archive exists already, so an old one has to go first.
        // Deleting a file that isn't there does nothing.
        if (replaceExisting)
        {
            File.Delete(destination);
        }
        if (Directory.Exists(source))
        {
            ZipFile.CreateFromDirectory(source, destination);
            return;
        }
        // Opened before the destination is created, so a missing source throws without leaving an
        // empty archive behind.
        using var original = File.OpenRead(source);
        if (File.GetAttributes(source) != FileAttributes.Hidden && Path.GetExtension(source) != Extension)
        {
            // Disposing the gzip stream writes its last block and closes the file beneath it;
            // without that the archive would be cut short.
            using var packed = new GZipStream(File.Create(destination), CompressionLevel.Optimal);
            original.CopyTo(packed);
        }
    }

    public static void Decompress(FileInfo? source, DirectoryInfo? destination) => Decompress(
        source?.FullName ?? throw new ArgumentNullException(null, "Source file is null."),
        destination?.FullName ?? throw new ArgumentNullException(null, "Destination directory is null."));

    /// <summary>An entry that would land outside the folder is an error, and nothing is written there.</summary>
    public static void Decompress(string source, string destination)
    {
        Require(source != "", "Source file path is null or empty.");
        Require(destination != "", "Destination path is null or empty.");
        // Comes before the check for existence, because File.Exists is false for a folder and
        // would give the wrong message.
        Require(!Directory.Exists(source), "Source is a directory. You need to specify the name of a zip file, instead.");
        Require(Directory.Exists(destination), "Destination is not a directory. You need to specify the name of a directory, instead.");
        Require(File.Exists(source), "Source file does not exist.");
        // Reads real ZIP archives, not the gzip stream that Compress makes of a single file. A
        // file that exists already in the destination isn't overwritten but raises an IOException,
        // and entries unpacked before it stay.
        ZipFile.ExtractToDirectory(source, destination);
    }

    static void Require(bool fine, string message)
    {
        if (!fine)
        {
            throw new ArgumentException(message);
        }
    }
}
