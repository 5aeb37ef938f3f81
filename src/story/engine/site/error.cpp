/*
 * Finds the messages for an error code in a fixed table. Get copies the texts of the matching
 * entry into a new Item whose callbacks are still empty, so neither retry nor finish counts as
 * enabled until the caller sets them.
 */
#include "story/engine/site/error.h"

namespace ScriptEngine::Error {
namespace {

struct Entry {
    int code;
    std::string_view japanese;
    std::string_view english;
    std::string_view system;
};

constexpr std::string_view UNKNOWN_TEXT = "Unknown error";
constexpr std::string_view RECONNECTING = "通信エラーです。再度接続します。";
constexpr std::string_view RECONNECTING_ENGLISH = "Failed to read data. \nTrying to reconnect.";

constexpr std::array CATALOGUE{
    Entry{UNKNOWN, UNKNOWN_TEXT, UNKNOWN_TEXT, UNKNOWN_TEXT},
    Entry{USER_PLAY_CHECK, RECONNECTING, RECONNECTING_ENGLISH, "CanNotCheckUserPlay"},
    Entry{DOWNLOAD_STORY, RECONNECTING, RECONNECTING_ENGLISH, "CanNotDownloadStory"},
    Entry{CONFIG_CLEAR, "タイトルへ戻ります", "Return to the main menu.", "InvalidConfig"},
    Entry{
        CAN_NOT_WRITE, "端末の空き容量が足りません。不要なデータを削除し、端末の空き領域を増やしてください。",
        "There isn’t enough free space on your device. Please delete unnecessary data.", "NotEnoughStorage"},
    Entry{NEXT_SCENARIO, "取得できないシナリオです", "This story is not currently available.",
          "InvalidScenario"},
};

}  // namespace

Item Get(int code) {
    // The first match wins, so each code should have one entry.
    for (const Entry& entry : CATALOGUE) {
        if (entry.code == code)
            return {code, std::string(entry.japanese), std::string(entry.english), std::string(entry.system)};
    }
    // The blank item keeps Code -1, not the code that was asked for: Get(5000) doesn't return the
    // entry for UNKNOWN.
    return {};
}

}  // namespace ScriptEngine::Error
