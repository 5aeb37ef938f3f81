// Reports purchases to the attribution service. Some events are sent only once per installation.
#pragma once

namespace PurchaseEvents {

void Send(const std::string& productId);
void SendCustomPlan(const std::string& productId);

}  // namespace PurchaseEvents
