// Reports purchases to the attribution service. Some events are sent only once per installation.
#pragma once

namespace PurchaseEvents {

void Send(const std::string& productId);  // reports any purchase except a custom plan
void SendCustomPlan(const std::string& productId);

}  // namespace PurchaseEvents
