#include "platform/device/exits.h"

#include "tests/support/run.h"

namespace {

using ExitsTest = Run;

TEST_F(ExitsTest, LeadToAddressesOnly) {
    Service<Exits>().OpenUrl("https://example.com/");  // without a window, nothing opens
    EXPECT_TRUE(TakeComplaints().empty());
    for (const char* url : {"--version", "", "/etc/passwd", "../page"}) Service<Exits>().OpenUrl(url);
    EXPECT_EQ(TakeComplaints().size(), 4U);
}

}  // namespace
