// Names that Tacet, the client library, uses: fields of server calls, and keys of preferences.
#pragma once

namespace Tacet::Core::TcConfig {

inline constexpr char ENV_STRING[] = "";                       // not used
inline constexpr char TACET_DEBUG_LOG_HEADER[] = "【TACET】";  // begins log lines about server calls
inline constexpr char JSON_REGEX[] = R"(\{(.*)\})";            // matches replies of the app's server
inline constexpr char API_HTTP_CONTENT_TYPE[] = "application/x-www-form-urlencoded";  // not used
inline constexpr char PROTOCOL_FILE[] = "file://";                                    // not used

// Fields of server calls and of their replies.
inline constexpr char POST_KEY_UID[] = "kmop_uid";
inline constexpr char POST_KEY_INSTALL_TOKEN[] = "install_token";      // sent by the server at registration
inline constexpr char POST_KEY_PRIVATECODE[] = "private_code";         // the account's id for a transfer
inline constexpr char POST_KEY_TRANSFER_ID[] = "transfer_id";          // not used
inline constexpr char POST_KEY_PASSWORD[] = "password";                // for moving an account
inline constexpr char POST_KEY_TRANSFER_ACTION[] = "transfer_action";  // not used
// LinkService's id of this device, in calls about the device.
inline constexpr char POST_KEY_DEVICE_UID[] = "device_uid";
inline constexpr char POST_KEY_VID[] = "vid";          // LinkService's id of this device, in every call
inline constexpr char POST_KEY_OLD_VID[] = "old_vid";  // an older id of this device from LinkService
inline constexpr char POST_KEY_APPLI_VERSION[] = "appli_version";
inline constexpr char POST_KEY_DEVICE_NAME[] = "device_name";
inline constexpr char POST_KEY_CARRIER[] = "carrier";
inline constexpr char POST_KEY_OS_VERSION[] = "os_version";
inline constexpr char POST_KEY_TIMEZONE[] = "timezone";
inline constexpr char POST_KEY_CONNECTION_TYPE[] = "connection_type";  // see TcPlugin::GetConnectionType()
inline constexpr char POST_KEY_LANGUAGE_CODE[] = "language_code";
inline constexpr char POST_KEY_COUNTRY_CODE[] = "country_code";
inline constexpr char POST_KEY_DEVICE_TIME[] = "device_time";
inline constexpr char POST_KEY_PLATFORM_ID[] = "platform_id";  // the kind of device, see PLATFORM_ID
inline constexpr char POST_KEY_RETRY_COUNT[] = "retry_count";  // how often the call was sent before
inline constexpr char POST_KEY_STATUS[] = "status";            // true if the account was moved
inline constexpr char POST_KEY_DATA[] = "data";                // the reply's content
inline constexpr char POST_KEY_RESULT[] = "result";            // true if the call succeeded
inline constexpr char POST_KEY_ERROR[] = "error";              // the object with the next two fields
inline constexpr char POST_KEY_ERROR_CODE[] = "error_status";  // a number, see ERROR_CODE
inline constexpr char POST_KEY_ERROR_MESSAGE[] = "error_message";
inline constexpr char POST_KEY_AES_KEY[] = "secret_key";  // the key that encrypts the user's calls
inline constexpr char POST_KEY_PUSH_TOKEN[] = "push_token";
inline constexpr char POST_KEY_AD_ID[] = "ad_id";
inline constexpr char POST_KEY_PLAIN[] = "plain_flag";          // asks for an unencrypted reply; always true
inline constexpr char POST_KEY_INTEGRATE[] = "integrate_flag";  // always true

// Query parameters of every call.
inline constexpr char GET_KEY_UID[] = "uid";
inline constexpr char GET_KEY_PLATFORM_ID[] = "pfid";

// Prefixes for the keys of unencrypted preferences. F_ stands for a float, B_ for a bool, I_ for an int.
inline constexpr char F_PREF_KEY_SOUND_VOLUME[] = "SOUND_VOLUME_";  // followed by "BGM" or "SE"
inline constexpr char B_PREF_KEY_SOUND_MUTE[] = "SOUND_MUTE_";      // followed by "BGM" or "SE"
// Followed by the permission's name.
inline constexpr char I_PREF_KEY_PERMISSION_CHECKED[] = "PERMISSION_CHECKED_";

// Errors in the server's replies. Timeout and Exception are the app's own.
enum class ERROR_CODE {
    None = 0,
    Transferred = 1003,  // the account was moved to another device
    AccountDeleted = 1004,
    Maintenance = 7000,
    MaintenanceParts = 7001,
    ForceUpdate = 8000,
    Timeout = 9900,
    Exception = 9999,  // the call couldn't be encrypted
};

// The server's numbers for kinds of devices.
enum class PLATFORM_ID { iOS = 8, Android = 9, Editor = 9 };

}  // namespace Tacet::Core::TcConfig
