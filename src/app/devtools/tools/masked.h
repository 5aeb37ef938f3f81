// Returns a copy of a reply in which credentials are masked.
#pragma once

#include "core/json/json.h"

Json::Value Masked(const Json::Value& reply);
