// Replies that bring a small catalogue. Each record needs only the members that a test cares for.
#pragma once

#include "core/json/json.h"

namespace Catalogue {

// The record with its other members filled in.
Json::Object Title(int id, Json::Object members = {});
Json::Object Story(int id, int titleId, Json::Object members = {});
Json::Object Chara(int id, int titleId);

// Takes it in; true when it can't be read.
bool Take(Json::Object masterData);

}  // namespace Catalogue
