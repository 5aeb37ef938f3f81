// A postal address that the reader has entered on a web page, with the server's field names. nullopt if the
// reader has cancelled. An empty object if no address is needed.
#pragma once

#include "core/json/json.h"

using PostalAddress = std::optional<Json::Object>;
