// A test of a reader with the coupons of the sample, in front of a screen.
#pragma once

#include "shell/calls/common_web_request.h"
#include "state/master/master_dao.h"
#include "tests/support/server_screen.h"

class CouponRun : public ServerScreen {
protected:
    CouponRun() : ServerScreen(Stories::Sample) {
        BecomeUser();
        EXPECT_TRUE(Result(CommonWebRequest::FetchReader()));
        EXPECT_TRUE(Result(MasterDao::Using(CommonWebRequest::Api(CairnConfig::API_GET_MASTER_CHECK))));
    }
};
