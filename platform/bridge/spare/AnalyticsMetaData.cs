/*
 * Collects the strings that serve as event names and as keys of their details, grouped by what
 * they describe. Callers pass an event name and a dictionary keyed by detail names, for example to
 * ActivityAnalyticHelper.FireAnalytics. The classes only group the names: nothing here checks that
 * a detail belongs to an event. All are compile-time constants, so other assemblies that use them
 * keep the old text until they are rebuilt.
 */
namespace KVT.VornPlatform.Bridge;

/// <summary>The names under which events and their details are told.</summary>
public static class AnalyticsMetaData
{
    /// <summary>What happened.</summary>
    public static class Event
    {
        /// <summary>
        /// With nameof the text equals the identifier, so renaming a constant also changes the name
        /// that is sent. It also keeps names within one class distinct, as the compiler refuses two
        /// members of the same name; between the classes nothing checks this.
        /// </summary>
        public const string app_open = nameof(app_open);
        public const string app_close = nameof(app_close);
        public const string account_register = nameof(account_register);
        public const string update_settings = nameof(update_settings);
        public const string login = nameof(login);
        public const string logout = nameof(logout);
        public const string login_failure = nameof(login_failure);
        public const string consent_update = nameof(consent_update);
        public const string screen_view = nameof(screen_view);
        public const string map_enter_hub = nameof(map_enter_hub);
        public const string map_enter_location = nameof(map_enter_location);
        public const string map_enter_station = nameof(map_enter_station);
        public const string map_enter_narrative = nameof(map_enter_narrative);
        public const string map_enter_grownup = nameof(map_enter_grownup);
        /// <summary>
        /// Games, videos and toys share the pattern activity, step, kind, with the steps start,
        /// progress and end. Nothing here enforces the order in which they are sent.
        /// </summary>
        public const string activity_start_game = nameof(activity_start_game);
        public const string activity_progress_game = nameof(activity_progress_game);
        public const string activity_end_game = nameof(activity_end_game);
        public const string activity_start_video = nameof(activity_start_video);
        public const string activity_progress_video = nameof(activity_progress_video);
        public const string activity_end_video = nameof(activity_end_video);
        public const string video_downloaded = nameof(video_downloaded);
        public const string video_deleted = nameof(video_deleted);
        public const string activity_start_toy = nameof(activity_start_toy);
        public const string activity_progress_toy = nameof(activity_progress_toy);
        public const string activity_end_toy = nameof(activity_end_toy);
        public const string screenshot = nameof(screenshot);
    }

    /// <summary>Details of an account.</summary>
    public static class AccountPayload
    {
        public const string enable_tou_consent = nameof(enable_tou_consent);
        public const string enable_marketing_consent = nameof(enable_marketing_consent);
        /// <summary>
        /// The one value written out, because it differs from its identifier by the capital U. With
        /// nameof it would become "update_action", which a dictionary with the default comparer
        /// treats as another key.
        /// </summary>
        public const string update_action = "Update_action";
        public const string login_action = nameof(login_action);
        public const string logout_action = nameof(logout_action);
        public const string consent_type = nameof(consent_type);
        public const string communication_type = nameof(communication_type);
        public const string consent_status = nameof(consent_status);
        public const string failure_reason = nameof(failure_reason);
    }

    /// <summary>Details of a way through the map.</summary>
    public static class NavigationPayload
    {
        public const string hub_name = nameof(hub_name);
        public const string location_name = nameof(location_name);
        public const string station_name = nameof(station_name);
        public const string narrative_name = nameof(narrative_name);
    }

    /// <summary>Details of a game, a film or a toy.</summary>
    public static class ActivityPayload
    {
        public const string activity_session_id = nameof(activity_session_id);
        public const string activity_title = nameof(activity_title);
        public const string activity_id = nameof(activity_id);
        public const string activity_type = nameof(activity_type);
        public const string game_mechanic = nameof(game_mechanic);
        public const string learning_objective_id = nameof(learning_objective_id);
        public const string learning_objective_status = nameof(learning_objective_status);
        /// <summary>
        /// The counts differ by a single word: n_total_content_scaffolds and
        /// n_content_scaffolds_presented are separate keys, and neither is worked out from the
        /// other here.
        /// </summary>
        public const string n_total_content_scaffolds = nameof(n_total_content_scaffolds);
        public const string n_total_learning_content = nameof(n_total_learning_content);
        public const string content_scaffold_id = nameof(content_scaffold_id);
        public const string learning_content_id = nameof(learning_content_id);
        /// <summary>
        /// The list names can't be built by adding "_list" to the single ones: that works for
        /// learning_content_id, but content_scaffold_id lacks the "s" of content_scaffolds_id_list.
        /// FireAnalytics turns values into text with ToString, which for a List of strings gives
        /// the type's name and not its items, so join them into one string first.
        /// </summary>
        public const string content_scaffolds_id_list = nameof(content_scaffolds_id_list);
        public const string learning_content_id_list = nameof(learning_content_id_list);
        public const string content_scaffold_status = nameof(content_scaffold_status);
        public const string learning_content_status = nameof(learning_content_status);
        /// <summary>
        /// A bool passed through FireAnalytics arrives as "True" or "False", with a capital letter.
        /// </summary>
        public const string has_mastered_content_scaffold = nameof(has_mastered_content_scaffold);
        public const string has_mastered_learning_content = nameof(has_mastered_learning_content);
        public const string current_content_scaffold = nameof(current_content_scaffold);
        public const string current_learning_content = nameof(current_learning_content);
        /// <summary>
        /// The name says only "scaffold", unlike its neighbours with "content_scaffold", so it
        /// can't be derived from them.
        /// </summary>
        public const string n_actions_in_scaffold = nameof(n_actions_in_scaffold);
        public const string n_actions_in_learning_content = nameof(n_actions_in_learning_content);
        public const string n_content_scaffolds_presented = nameof(n_content_scaffolds_presented);
        public const string n_learning_content_presented = nameof(n_learning_content_presented);
        /// <summary>
        /// Completed and exited are two details, not one with two values; a caller that wants both
        /// told has to set both.
        /// </summary>
        public const string game_completed = nameof(game_completed);
        public const string game_exited = nameof(game_exited);
        public const string has_mastered_learning_objective = nameof(has_mastered_learning_objective);
        public const string progress_status = nameof(progress_status);
        public const string n_total_actions_in_game = nameof(n_total_actions_in_game);
        public const string video_start_reason = nameof(video_start_reason);
        /// <summary>
        /// The unit is part of this name but not of video_duration. FireAnalytics formats numbers
        /// in the current culture, so 12.5 becomes "12,5" under a German one.
        /// </summary>
        public const string video_current_time_sec = nameof(video_current_time_sec);
        public const string video_duration = nameof(video_duration);
        public const string video_percent = nameof(video_percent);
        public const string video_exited = nameof(video_exited);
        public const string video_completed = nameof(video_completed);
        public const string video_paused = nameof(video_paused);
        public const string video_fast_forward = nameof(video_fast_forward);
        public const string video_rewind = nameof(video_rewind);
        /// <summary>
        /// Toys have an exited detail but, unlike games and videos, no completed one.
        /// </summary>
        public const string toy_exited = nameof(toy_exited);
        public const string n_actions_in_toy = nameof(n_actions_in_toy);
        public const string n_total_actions_in_toy = nameof(n_total_actions_in_toy);
        public const string engagement_time_sec = nameof(engagement_time_sec);
        public const string screen_name = nameof(screen_name);
    }

    /// <summary>What is known of the installation.</summary>
    public static class UserProperty
    {
        /// <summary>
        /// These constants hold the names of the properties, not the versions themselves.
        /// </summary>
        public const string platform_sdk_version = nameof(platform_sdk_version);
        public const string taxonomy_version = nameof(taxonomy_version);
    }
}
