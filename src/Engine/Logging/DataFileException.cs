namespace Gatehouse.Engine.Logging;

/// <summary>A data file that can't be used at all. The message says where and why.</summary>
public sealed class DataFileException(string message) : Exception(message);
