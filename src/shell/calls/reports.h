// Reports to the server what happened on the device. Start these tasks without waiting for them. Failed
// reports aren't sent again.
#pragma once

#include "platform/scene/task.h"

namespace ErrorCallDao {

// The app sends only ERROR and INFO.
enum class ERROR_TYPE { ERROR = 1, INFO, WARN, SHOW_ERROR };
inline constexpr float ERROR_CALL_INTERVAL = 5;  // seconds; least time between two reports

// Reports an error, or something else that the server's developers should know. Sends nothing if the last
// report was less than `interval` seconds ago.
Task<> DoErrorCallPostAPI(std::string message, ERROR_TYPE type = ERROR_TYPE::ERROR,
                          float interval = ERROR_CALL_INTERVAL);

}  // namespace ErrorCallDao

namespace LogCallDao {

// ABTEST: a tap on a banner that takes part in a test. NEXT_STORY_RECOMMEND: a tap on the home's
// recommendation after a story.
enum class LOG_TYPE { TAPLOG = 1, ABTEST, NEXT_STORY_RECOMMEND };
inline constexpr float LOG_CALL_INTERVAL = 1;  // seconds; least time between two reports

// Reports a tap. Sends nothing if the last one was reported less than `interval` seconds ago.
Task<> DoLogCallPostAPI(std::string message, LOG_TYPE type, float interval = LOG_CALL_INTERVAL);

}  // namespace LogCallDao
