// Who the reader is for the server: registers one, or takes over an account.
#include "account/tc_transfer_utility.h"
#include "core/storage/tc_permanent_data_core.h"
#include "devtools/harness/harness.h"
#include "devtools/tools/facts.h"
#include "shell/startup/tc_user_register_utility.h"

namespace {

using namespace Tacet;
using TcPermanentData::KEY;

// As the app keeps it: whoever sets another one speaks for that reader from then on.
RunState<std::string> uid;

// What one transfer needs, and its outcome. The fields in FillUser edit it, StartTrans reads it,
// and the callback writes the result.
struct TransferTest {
    std::string privateCode, password, more = R"({"content_origin_param":123})", result;
};
RunState<TransferTest> transfer;

// Not a coroutine itself: it marks the transfer as running, then hands back the task of
// StartTransfer.
Task<> StartTrans() {
    transfer->result = "…";
    const auto end = [](bool accepted, const Json::Tree&, auto) {
        transfer->result = accepted ? "引き継ぎました" : "引き継げませんでした";
        // The transfer may have changed the stored UID, so the field takes it over. An edit that
        // wasn't saved is lost.
        uid = TcPermanentData::GetData(KEY::UID);
    };
    return TcTransferUtility::StartTransfer(transfer->privateCode, transfer->password, "", end,
                                            Harness::FieldsOf(transfer->more).value_or(Json::Object()));
}

}  // namespace

void Harness::FillUser(DebugPanelRe& panel, DebugSheet& sheet) {
    uid = TcPermanentData::GetData(KEY::UID);
    sheet.AddText([] { return Facts::Identity(); });
    sheet.AddField("UID", uid);
    // Editing the field changes only `uid`; storage changes when this button is pressed.
    sheet.AddButton("変更を現在のUIDへセット", [] { Core::TcPermanentDataCore::SetData(KEY::UID, *uid); });
    // Showing the page again runs FillUser, which begins by reading the stored UID.
    sheet.AddButton("最新のUIDを再取得", [&panel] { panel.Show("User", FillUser); });
    sheet.AddButton("ユーザ作成開始", [&panel] {
        panel.Start(TcUserRegisterUtility::StartRegister([](bool, const Json::Tree&, const auto& error) {
            if (error) error->OnClose();
        }));
    });
    sheet.AddField("引き継ぎID", transfer->privateCode);
    sheet.AddField("パスワード", transfer->password, true);
    sheet.AddField("PARAM", transfer->more);
    sheet.AddButton("引き継ぎ開始", [&panel] { panel.Start(StartTrans()); });
    // A function instead of a fixed string, so that the text can follow the transfer.
    sheet.AddText([] { return transfer->result; });
}
