// Reports events and revenue to a service that measures which advertisements bring readers.
#pragma once

#include "platform/device/service.h"

class Attribution {
public:
    struct Event {
        std::string token;
        std::vector<std::pair<std::string, std::string>> parameters;
        std::optional<double> revenue;
        std::string currency;  // such as "JPY"
    };

    virtual ~Attribution() = default;
    virtual void Send(const Event&) {}
};
