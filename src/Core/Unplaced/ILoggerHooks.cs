/*
 * Takes finished lines of the Spam level for output.
 */
namespace Core;

public partial interface ILoggerHooks
{
    void Spam(string msg);
}
