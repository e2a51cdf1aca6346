/*
 * Sets whether the bundle store logs everything or errors only.
 */
namespace AssetBundles;

public enum LogMode { All = 0, Errors = 1 }
