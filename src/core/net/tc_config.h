// Names that the client library uses: fields of server calls, and keys of preferences.
#pragma once

namespace Tacet::Core::TcConfig {

inline constexpr char ENV_STRING[] = "";
inline constexpr char TACET_DEBUG_LOG_HEADER[] = "【TACET】";
inline constexpr char JSON_REGEX[] = R"(\{(.*)\})";
inline constexpr char API_HTTP_CONTENT_TYPE[] = "application/x-www-form-urlencoded";
inline constexpr char PROTOCOL_FILE[] = "file://";

// Fields of calls and replies.
inline constexpr char POST_KEY_UID[] = "kmop_uid";
inline constexpr char POST_KEY_INSTALL_TOKEN[] = "install_token";
inline constexpr char POST_KEY_PRIVATECODE[] = "private_code";
inline constexpr char POST_KEY_TRANSFER_ID[] = "transfer_id";
inline constexpr char POST_KEY_PASSWORD[] = "password";
inline constexpr char POST_KEY_TRANSFER_ACTION[] = "transfer_action";
inline constexpr char POST_KEY_DEVICE_UID[] = "device_uid";
inline constexpr char POST_KEY_VID[] = "vid";
inline constexpr char POST_KEY_OLD_VID[] = "old_vid";
inline constexpr char POST_KEY_APPLI_VERSION[] = "appli_version";
inline constexpr char POST_KEY_DEVICE_NAME[] = "device_name";
inline constexpr char POST_KEY_CARRIER[] = "carrier";
inline constexpr char POST_KEY_OS_VERSION[] = "os_version";
inline constexpr char POST_KEY_TIMEZONE[] = "timezone";
inline constexpr char POST_KEY_CONNECTION_TYPE[] = "connection_type";
inline constexpr char POST_KEY_LANGUAGE_CODE[] = "language_code";
inline constexpr char POST_KEY_COUNTRY_CODE[] = "country_code";
inline constexpr char POST_KEY_DEVICE_TIME[] = "device_time";
inline constexpr char POST_KEY_PLATFORM_ID[] = "platform_id";
inline constexpr char POST_KEY_RETRY_COUNT[] = "retry_count";
inline constexpr char POST_KEY_STATUS[] = "status";
inline constexpr char POST_KEY_DATA[] = "data";
inline constexpr char POST_KEY_RESULT[] = "result";
inline constexpr char POST_KEY_ERROR[] = "error";
inline constexpr char POST_KEY_ERROR_CODE[] = "error_status";
inline constexpr char POST_KEY_ERROR_MESSAGE[] = "error_message";
inline constexpr char POST_KEY_AES_KEY[] = "secret_key";
inline constexpr char POST_KEY_PUSH_TOKEN[] = "push_token";
inline constexpr char POST_KEY_AD_ID[] = "ad_id";
inline constexpr char POST_KEY_PLAIN[] = "plain_flag";
inline constexpr char POST_KEY_INTEGRATE[] = "integrate_flag";

// Query parameters of every call.
inline constexpr char GET_KEY_UID[] = "uid";
inline constexpr char GET_KEY_PLATFORM_ID[] = "pfid";

// Prefixes for the keys of unencrypted preferences.
inline constexpr char F_PREF_KEY_SOUND_VOLUME[] = "SOUND_VOLUME_";
inline constexpr char B_PREF_KEY_SOUND_MUTE[] = "SOUND_MUTE_";
inline constexpr char I_PREF_KEY_PERMISSION_CHECKED[] = "PERMISSION_CHECKED_";

enum class ERROR_CODE {
    None = 0,
    Transferred = 1003,
    AccountDeleted = 1004,
    Maintenance = 7000,
    MaintenanceParts = 7001,
    ForceUpdate = 8000,
    Timeout = 9900,
    Exception = 9999,
};

enum class PLATFORM_ID { iOS = 8, Android = 9, Editor = 9 };

}  // namespace Tacet::Core::TcConfig
