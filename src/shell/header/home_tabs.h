// What the footer asks of the renewed home, whose ranking and search are tabs of its own: the controller of
// that scene derives from it.
#pragma once

#include "platform/enum_names.h"
#include "platform/run_state.h"

class HomeTabs {
public:
    enum class TAB { DEFAULT, VIP, FREE, NEW, FEATURE, RANKING, SEARCH, CHALLENGE };
    BOOST_DESCRIBE_NESTED_ENUM(TAB, DEFAULT, VIP, FREE, NEW, FEATURE, RANKING, SEARCH, CHALLENGE)
    static inline RunState<TAB> nowSelectTab;  // outlives the scene; DEFAULT where the older home is used

    virtual ~HomeTabs() = default;
    virtual void SelectTab(TAB tab) = 0;  // without loading the scene anew
};
