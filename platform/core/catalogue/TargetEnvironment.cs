using System.ComponentModel;

namespace KVT.VornPlatform.Core;

/// <summary>The content service a build talks to, as kept in the build flag "TARGETED_CMS".</summary>
public enum TargetEnvironment
{
    [Description("development")] Dev = 0,
    [Description("staging")] Stage = 1,
    [Description("production")] Production = 2,
}
