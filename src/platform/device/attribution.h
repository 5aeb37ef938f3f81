// The service that learns which advertisement brought a reader, and what came of it.
#pragma once

#include "platform/device/service.h"

class Attribution {
public:
    struct Event {
        std::string token;  // says which event it is
        std::vector<std::pair<std::string, std::string>> parameters;
        std::optional<double> revenue;
        std::string currency;
    };

    virtual ~Attribution() = default;
    virtual void Send(const Event&) {}
};
