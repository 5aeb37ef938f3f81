// Web page on which readers sign in to their passport account (Tessera). The server then names the account
// that is linked to it, and the reader can transfer that account to this device.
#pragma once

#include "shell/web/web_view_popup.h"

class TesseraWebviewPopup : public WebViewPopup {
public:
    // `losesAccount`: the current account can't be restored later, so the reader is warned.
    static void Open(bool losesAccount);

    void callbackAction(const std::string& catchEvent) override;

protected:
    void Fit() override;

private:
    // `crypt_uid_time`: text from the sign-in page that identifies the account.
    Task<> ConfirmAccount(std::string crypt_uid_time);
    Task<> callTesseraTransferAPI(std::string tesseraUserId);
    Task<> TellAndClose(const char* notice);

    bool losesAccount_ = false;
};
