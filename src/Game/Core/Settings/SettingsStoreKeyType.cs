/*
 * Lists the kinds of value that SettingsStoreKeyAttribute can note for a key.
 */
namespace Wrenfield;

public enum SettingsStoreKeyType { Int32, String, Boolean, Single }
