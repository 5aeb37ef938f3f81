// Web page on which readers sign in to their passport account (Tessera, the server's account service for
// several apps). The server then names the account that is linked to it, and the reader can transfer that
// account to this device.
#pragma once

#include "shell/web/web_view_popup.h"

class TesseraWebviewPopup : public WebViewPopup {
public:
    // `losesAccount`: the current account can't be restored later, so the reader is warned.
    static void Open(bool losesAccount);

    // Handles a link or command from the page.
    void callbackAction(const std::string& catchEvent) override;

protected:
    void Fit() override;  // sets the size of the web view

private:
    // Asks whether to transfer the account, then does it. `crypt_uid_time`: text from the sign-in page that
    // identifies the account.
    Task<> ConfirmAccount(std::string crypt_uid_time);
    // Transfers the account that is linked to this passport.
    Task<> callTesseraTransferAPI(std::string tesseraUserId);
    Task<> TellAndClose(const char* notice);

    bool losesAccount_ = false;  // the reader must be warned that the current account can't be restored
};
