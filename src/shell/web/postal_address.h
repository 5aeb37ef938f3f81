// A postal address that the reader has typed on a page of the server, with the server's field names. nullopt
// if they have cancelled; empty if nothing is to be sent.
#pragma once

#include "core/json/json.h"

using PostalAddress = std::optional<Json::Object>;
