/*
 * Picks the engine's log method for a message; Info becomes Detail.
 */
namespace AssetBundles;

public enum LogType { Info = 0, Warning = 1, Error = 2 }
