// Brings an account to this device: by the id and the password that it was registered with, or by the
// passport service.
#pragma once

#include "platform/ui/controls/input_field.h"

class TransferPopup : public Component {
public:
    Ref<InputField> transfer_input_id, transfer_input_password;

    void OnSubmitButton();
    void OnTesseraButton();

protected:
    void OnCreate() override;

private:
    Task<> AskForStatus();
    Task<bool> LosesAccount();  // this phone's own can't come back
    Task<> Submit(std::string id, std::string password);
    Task<> callTransferAPI(std::string id, std::string password);
    Task<> OpenPassport();
    void LogTap(const char* button);

    bool is_registered_ = false;  // this device's own account
};
