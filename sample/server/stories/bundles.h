// Stories and things for the reader's room that are sold together for less than each alone.
#pragma once

#include "sample/records/bundle.h"
#include "sample/server/stories/offers.h"

namespace Sample {

int Point(const Request& request, const Bundle& bundle);  // what its parts cost alone
// Without what the reader has already.
int PointFor(const Request& request, const Bundle& bundle);
int PriceFor(const Request& request, const Bundle& bundle);  // of the bundle
// Says what that saves; empty where it saves nothing.
std::string LabelFor(const Request& request, const Bundle& bundle);

const std::vector<Bundle>& Bundles(const Catalogue& catalogue);

}  // namespace Sample
