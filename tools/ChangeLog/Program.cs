// Tells the team's chat what is new, after a release was built:
//
//     SLACK_TOKEN=… SLACK_CHANNEL=… SLACK_ADDRESS=https://… dotnet run --project tools/ChangeLog

using BuildScripts;

try
{
    await UploadChangeLogToSlack.UploadChangeLog();
    return 0;
}
catch (Exception error) when (error is IOException or HttpRequestException or OperationCanceledException
    or InvalidOperationException)
{
    Console.Error.WriteLine("error: " + error.Message);
    return 1;
}
