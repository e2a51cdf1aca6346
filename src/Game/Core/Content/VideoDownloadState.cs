/*
 * Lists the states that IAssetManager.GetVideoState can report for a video.
 */
namespace Orvane;

public enum VideoDownloadState { Available = 0, DownloadPending = 1, Downloading = 2, NotDownloaded = 3, Invalid = 4 }
