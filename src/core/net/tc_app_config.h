// The settings of Tacet, the client library: servers, their calls, sound and web pages.
#pragma once

#include "core/settings.h"
#include "platform/files/data_folder.h"

namespace Tacet::TcAppConfig {

// Scheme and host, without a final slash. If API_DOMAIN is empty, the program starts a server of its own.
inline Setting<std::string> API_DOMAIN{"API_DOMAIN", ""};
inline Setting<std::string> SRC_DOMAIN{"SRC_DOMAIN", ""};  // has the pictures, scripts and packages
inline Setting<std::string> SUPPORT_DOMAIN{"SUPPORT_DOMAIN", "https://support.example"};
// The store's page with the app's latest version.
inline Setting<std::string> STORE_PAGE{"STORE_PAGE", "https://store.example/pirou"};
// The call that returns the link service's banners for other apps.
inline Setting<std::string> AD_BANNER_API{"AD_BANNER_API",
                                          "https://link.example/lead/app/get_so_lead_link.php"};

inline Setting<int> API_TIMEOUT{"API_TIMEOUT", 8000};  // milliseconds
// The initialisation vector for encrypted data on the device.
inline Setting<std::string> PERMANENT_DATA_DEFAULT_IV{"PERMANENT_DATA_DEFAULT_IV", "BqSHO1aWcd36IKGh"};

inline constexpr char BUNDLE_ID[] = "com.brightmoor.g.pirou";  // not used
inline constexpr bool IS_API_CRYPT = false;                    // not used
inline constexpr bool IS_CONNECT_PLAIN = true;     // asks for unencrypted replies, as "plain_flag"
inline constexpr bool IS_INTEGRATE_APPLI = true;   // sent with each call as "integrate_flag"
inline constexpr bool PURCHASE_PLUGIN_UI = false;  // whether the store's plugin may show alerts
inline constexpr int PLATFORM_ID = 9;              // the server's number for this kind of device
inline constexpr int CONTENT_ID = 182;             // the app's id in the link service

inline constexpr char PURCHASE_API[] = "/purchase_aos_api.php";  // registers a purchase
// Moves an account to this device.
inline constexpr char TACET_TRANSFER_API_URL[] = "/user_transfer_api.php";
inline constexpr char TACET_TRANSFER_TESSERA_API_URL[] = "/user_transfer_tessera_api.php";
inline constexpr char TACET_USER_REGISTRATION_API_URL[] = "/user_registration_api.php";
inline constexpr char TACET_DEVICE_INFO_UPDATE_API_URL[] = "/device_registration_api.php";
inline constexpr char TACET_ADID_REGISTRATION_API_URL[] = "/ad_registration_api.php";
inline constexpr char TACET_DOWNLOAD_API_URL[] = "/download_api.php";  // lists the files of packages

inline constexpr float TACET_DOWNLOAD_TIMEOUT = 10;  // seconds for which the server may send nothing
// The folders of the resource packages on the server and on the device. They end in a slash.
inline std::string TACET_DOWNLOAD_API_DLC_URL_ROOT() { return SRC_DOMAIN.Get() + "/dlc/"; }
inline std::string TACET_DOWNLOAD_API_DLC_SAVE_ROOT() { return DataFolder::Path().string() + "/dlc/"; }

inline constexpr float DEFAULT_VOLUME = 1;
inline constexpr bool DEFAULT_MUTE = false;                        // not used
inline constexpr float DEFAULT_FADE_TIME = 0.2f;                   // not used
inline constexpr char AUDIO_CLIP_EXTENSION[] = ".mp3";             // not used
inline constexpr char RESOURCES_AUDIO_CLIP_DIRECTORY[] = "Audio";  // not used
inline constexpr char DOWNLOAD_AUDIO_CLIP_DIRECTORY[] = "Audio";  // folder of downloaded sounds on the device
inline constexpr bool USE_CROSS_FADE = true;                      // not used

inline constexpr float DISPLAY_AREA_HEIGHT = 854;  // not used
inline constexpr float DISPLAY_AREA_WIDTH = 480;   // not used
// The aspect ratio of popups with web pages.
inline constexpr int WEBVIEW_DEFAULT_ASPECT_RATIO_W = 9;
inline constexpr int WEBVIEW_DEFAULT_ASPECT_RATIO_H = 16;

// Not used:
inline constexpr float WEBVIEW_DEFAULT_MARGIN_TOP = 0.122f;
inline constexpr float WEBVIEW_DEFAULT_MARGIN_BOTTOM = 0.121f;
inline constexpr float WEBVIEW_DEFAULT_MARGIN_WIDTH = 0.0765f;
inline constexpr int WEBVIEW_LANDSCAPE_ASPECT_RATIO_W = 3;
inline constexpr int WEBVIEW_LANDSCAPE_ASPECT_RATIO_H = 5;

// Sizes of popups with web pages, in units. The screen is 480 units wide.
inline constexpr float WEBVIEW_DEFAULT_HEIGHT = 634;
inline constexpr float WEBVIEW_DEFAULT_WIDTH = 400;
inline constexpr float WEBVIEW_EVENT_HEIGHT = 274;      // not used
inline constexpr float WEBVIEW_EVENT_WIDTH = 475;       // not used
inline constexpr float WEBVIEW_LANDSCAPE_HEIGHT = 500;  // not used
inline constexpr float WEBVIEW_LANDSCAPE_WIDTH = 880;   // not used
// Vertical shifts of popups with web pages, in units.
inline constexpr float WEBVIEW_DEFAULT_ALIGN_TOP = 0;    // not used
inline constexpr float WEBVIEW_EVENT_ALIGN_TOP = -215;   // not used
inline constexpr float WEBVIEW_TESSERA_ALIGN_TOP = -10;  // of the popup for the passport account

inline constexpr bool LOOP_PERMISSION_CHECK = false;  // not used

}  // namespace Tacet::TcAppConfig
