using Newtonsoft.Json;

namespace BuildScripts.SlackNotifications;

/// <summary>Uploads files to the chat service at an address.</summary>
public sealed class SlackFileClient(Uri service)
{
    public sealed record SlackFile(string? id);

    /// <summary>What the service answers.</summary>
    public sealed record SlackFileResponse(bool ok = false, string? error = null, SlackFile? file = null);

    public async Task UploadFile(string token, string fullPath, string channels)
    {
        // Whatever the token came from may have ended it with a line break, with which the service would not send it back.
        token = token.Trim();
        Console.WriteLine("Creating upload request for upload to slack");
        using var form = new MultipartFormDataContent
        {
            { new StringContent(token), "token" },
            { new StringContent(channels), "channels" },
            { new ByteArrayContent(await File.ReadAllBytesAsync(fullPath)), "file", Path.GetFileName(fullPath) },
        };
        // Whoever the service might refer to must not get the token.
        // A proxy has no business between two programs of this machine.
        using var http = new HttpClient(new HttpClientHandler { AllowAutoRedirect = false, UseProxy = !service.IsLoopback });
        using var answer = await http.PostAsync(new Uri(service, "/api/files.upload"), form);
        var response = Read(await answer.Content.ReadAsStringAsync());
        if (!response.ok)
            throw new InvalidOperationException("failed to upload message: " + WithoutToken(response.error));
        Console.WriteLine("Uploaded new file with id: " + WithoutToken(response.file?.id));

        SlackFileResponse Read(string body)
        {
            try
            {
                var read = JsonConvert.DeserializeObject<SlackFileResponse>(body) ?? new();
                Console.WriteLine("received response");
                return read;
            }
            catch (JsonException error)
            {
                Console.Error.WriteLine("error: " + WithoutToken(error.Message));
                Console.Error.WriteLine("error: " + WithoutToken(body));
                return new();
            }
        }

        // Services like to repeat what they did not understand.
        string? WithoutToken(string? text) => text?.Replace(token, "(the token)");
    }
}
