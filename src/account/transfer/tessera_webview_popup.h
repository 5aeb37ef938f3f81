// The page on which readers sign in to the passport service. The server says which account is linked to it,
// and that can come to this device.
#pragma once

#include "shell/web/web_view_popup.h"

class TesseraWebviewPopup : public WebViewPopup {
public:
    // `losesAccount`: the one that is on this device can't come back, and the reader is told.
    static void Open(bool losesAccount);

    void callbackAction(const std::string& catchEvent) override;

protected:
    void Fit() override;

private:
    Task<> ConfirmAccount(std::string crypt_uid_time);
    Task<> callTesseraTransferAPI(std::string tesseraUserId);
    Task<> End(const char* notice);

    bool losesAccount_ = false;
};
