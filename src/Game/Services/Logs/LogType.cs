/*
 * Names the kinds of log line; LogUtilities uses their numbers as array positions, so they must
 * run from zero without gaps.
 */
namespace Wrenfield.LogUtilities;

public enum LogType { Log, Warning, Error, Exception, Assert }
