// Reports purchases to the attribution service. Some events are sent only once per installation.
#pragma once

namespace PurchaseEvents {

void Send(const std::string& productId);            // sends the usual events, as after Report::Usual
void SendCustomPlan(const std::string& productId);  // for a monthly plan with a bonus

}  // namespace PurchaseEvents
