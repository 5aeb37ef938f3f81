// Tells the attribution service of purchases. Some events are sent once for each installation.
#pragma once

namespace PurchaseEvents {

void Send(const std::string& productId);
void SendCustomPlan(const std::string& productId);

}  // namespace PurchaseEvents
