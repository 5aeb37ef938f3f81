// Stories and room items that are sold together for less than their sum.
#pragma once

#include "sample/records/bundle.h"
#include "sample/server/stories/offers.h"

namespace Sample {

int SumOfParts(const Request& request, const Bundle& bundle);  // price of all parts, owned or not
int PriceOfMissingParts(const Request& request, const Bundle& bundle);
int PriceForReader(const Request& request, const Bundle& bundle);  // for missing parts, less any discount
// A text with the points that the reader saves; empty if they save nothing.
std::string SavingsLabel(const Request& request, const Bundle& bundle);

const std::vector<Bundle>& Bundles(const Catalogue& catalogue);

}  // namespace Sample
