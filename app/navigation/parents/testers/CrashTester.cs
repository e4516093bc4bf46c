using Engine;

namespace QUIB.Framework;

/// <summary>Fails about once a second, to try what becomes of errors.</summary>
public sealed class CrashTester : Component
{
    const int UpdatesBetween = 60;

    int updatesBeforeException;

    protected override void OnFrame() => throwExceptionEvery60Updates();

    public void throwExceptionEvery60Updates()
    {
        if (updatesBeforeException-- > 0)
            return;
        updatesBeforeException = UpdatesBetween;
        throw new InvalidOperationException("test exception please ignore");
    }
}
