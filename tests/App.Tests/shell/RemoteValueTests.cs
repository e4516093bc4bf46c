/*
 * Checks where remote values and feature flags come from: the service first, then the defaults,
 * then an empty answer.
 */
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Shell;

public class RemoteValueTests : ShellTest
{
    public override void Dispose()
    {
        // Both tables are static and would carry their entries into the next test.
        QuibABDefaults.Defaults.Clear();
        RemoteConfiguration.Values.Clear();
        base.Dispose();
    }

    [Fact]
    public void WhatTheServiceSaysGoesBeforeTheDefaults()
    {
        QuibABDefaults.Defaults["stars"] = 3;
        QuibABDefaults.Defaults["speed"] = 1.5f;
        RemoteConfiguration.Values["stars"] = "7";
        RemoteConfiguration.Values["feature_snow"] = "false";
        // Before the app has started the answer is -1, although both tables know the name.
        Assert.Equal(-1, QuibABDefaults.GetAbTest("stars"));

        StartToMap();
        Assert.Equal(7, QuibABDefaults.GetAbTest("stars"));
        Assert.Equal("1.5", QuibABDefaults.GetValue("speed"));
        Assert.Equal("", QuibABDefaults.GetValue("size"));
        // The flag is looked up as feature_snow. Being listed is enough, whatever its text says.
        Assert.True(QuibABDefaults.GetFeatureFlag("snow"));
        Assert.False(QuibABDefaults.GetFeatureFlag("rain"));
    }
}
