// A page to change the reader's identity: registers a new reader, or transfers an existing account.
#include "account/transfer/tc_transfer_utility.h"
#include "app/devtools/harness/harness.h"
#include "app/devtools/tools/debug_info.h"
#include "core/storage/tc_permanent_data_core.h"
#include "shell/startup/tc_user_register_utility.h"

namespace {

using namespace Tacet;
using TcPermanentData::KEY;

// One record for both the API page and the user page, whose fields edit it in place.
RunState<Harness::Identity> identity;

struct TransferTest {
    std::string privateCode, password, more = R"({"content_origin_param":123})", result;
};
RunState<TransferTest> transfer;

Task<> StartTrans() {
    // Shows that the transfer is running, until the outcome replaces it.
    transfer->result = "…";
    // If the extra fields aren't a JSON object, the transfer starts without them.
    const auto outcome = co_await TcTransferUtility::StartTransfer(
        transfer->privateCode, transfer->password, "",
        Harness::ParseFields(transfer->more).value_or(Json::Object()));
    transfer->result = outcome.accepted ? "引き継ぎました" : "引き継げませんでした";
    // A transfer can change the stored identity, so the shared record is loaded again. This
    // happens after a refusal too.
    Harness::ReadIdentity();
}

Task<> Register() {
    co_await TcUserRegisterUtility::StartRegister();
    Harness::ReadIdentity();
}

}  // namespace

void Harness::Identity::Save() const {
    Core::TcPermanentDataCore::SetData(KEY::UID, uid);
    Core::TcPermanentDataCore::SetData(KEY::INSTALL_TOKEN, installToken);
}

// Overwrites the shared record in place. References from earlier calls stay valid and see the new
// values, but edits that were not saved are lost.
Harness::Identity& Harness::ReadIdentity() {
    *identity = {TcPermanentData::GetData(KEY::UID), TcPermanentData::GetData(KEY::INSTALL_TOKEN)};
    return *identity;
}

void Harness::FillUserPage(DebugPanelRe& panel, DebugSheet& sheet) {
    Identity& reader = ReadIdentity();
    sheet.AddText([] { return DebugInfo::Identity(); });
    sheet.AddField("UID", reader.uid);
    sheet.AddField("installToken", reader.installToken, true);
    sheet.AddButton("変更を現在のUIDへセット", [&reader] { reader.Save(); });
    // Filling the page again calls ReadIdentity, which puts the stored values in place of the
    // typed ones.
    sheet.AddButton("最新のUIDを再取得", [&panel] { panel.ShowPage("User", FillUserPage); });
    sheet.AddButton("ユーザ作成開始", [&panel] { panel.Start(Register()); });
    sheet.AddField("引き継ぎID", transfer->privateCode);
    sheet.AddField("パスワード", transfer->password, true);
    sheet.AddField("PARAM", transfer->more);
    sheet.AddButton("引き継ぎ開始", [&panel] { panel.Start(StartTrans()); });
    // Reads the result through a callback, because StartTrans changes it after the page is filled.
    sheet.AddText([] { return transfer->result; });
}
