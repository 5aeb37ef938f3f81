// Tells the server what happened on the device. Nobody waits for these reports, and none is sent again.
#pragma once

#include "platform/scene/task.h"

namespace ErrorCallDao {

enum class ERROR_TYPE { ERROR = 1, INFO, WARN, SHOW_ERROR };
inline constexpr float ERROR_CALL_INTERVAL = 5;  // seconds

// Dropped when the last report was sent less than the interval ago.
Task<> DoErrorCallPostAPI(std::string message, ERROR_TYPE type = ERROR_TYPE::ERROR,
                          float interval = ERROR_CALL_INTERVAL);

}  // namespace ErrorCallDao

namespace LogCallDao {

enum class LOG_TYPE { TAPLOG = 1, ABTEST, NEXT_STORY_RECOMMEND };
inline constexpr float LOG_CALL_INTERVAL = 1;  // seconds

Task<> DoLogCallPostAPI(std::string message, LOG_TYPE type, float interval = LOG_CALL_INTERVAL);

}  // namespace LogCallDao
