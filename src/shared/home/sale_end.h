// The sale that the home last knew of. A page that says what stories cost waits for its end:
//
//     co_await SaleEnd(*this);
//     ShowPrices();
//
// By then the catalogue and the reader's own prices have come anew. An end that came before, such as during a
// story, counts once.
#pragma once

#include "platform/scene/component.h"

Task<> SaleEnd(const Component& page);
