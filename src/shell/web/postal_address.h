// An address to send something to, as a page of ours takes it from the reader: with the names that the server
// knows. Nothing where they leave it unfinished; empty where there is nothing to send.
#pragma once

#include "core/json/json.h"

using PostalAddress = std::optional<Json::Object>;
