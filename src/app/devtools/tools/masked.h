// A reply without its credentials, to be shown.
#pragma once

#include "core/json/json.h"

Json::Value Masked(const Json::Value& reply);
