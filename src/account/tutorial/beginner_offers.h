// Reads offers for beginners from a server's reply. Schedules the device's notifications about them, and
// makes the header point them out.
#pragma once

#include "core/json/json.h"

namespace BeginnerOffers {

// Which sales are read. OwnCampaign: ignores the sales of other campaigns, whose fields have "another" in
// their names.
enum class Sales { All, OwnCampaign };

// If there are several sales, usually only the first one gets a notification; kSales has the exceptions.
void ReadOffers(const Json::Value& reply, Sales sales = Sales::All);

}  // namespace BeginnerOffers
