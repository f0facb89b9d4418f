/*
 * Serves start_game, spin and next_fever from JSON texts that the scene's DS_GameDAO holds,
 * without drawing anything. spin and next_fever take the next reply from one shared sequence. Both
 * kinds are read through cannedReply, so a missing or unreadable text is logged and leads to an
 * empty object.
 */
#include "platform_slots/offline/local_data_server.h"

#include <functional>

#include "platform_slots/offline/core/game_status_code.h"

REGISTER_COMPONENT(VyrnSlotGame::DS_GameDAO)

namespace VyrnSlotGame {
namespace {

template <class Read>
Json cannedReply(Read read) {
  try {
    const Ref<DS_GameDAO> replies = DS_GameDAO::Instance();
    return replies ? read(*replies) : Json::object();
  } catch (const Error& e) {
    log::write(log::Failure, std::string("LocalDataServer: ") + e.what());
    return Json::object();
  }
}

Json nextRecordedReply() {
  return cannedReply([](DS_GameDAO& replies) {
    // The result of an OK reply takes the place of whatever the recording had.
    return replies.GetSpinData().set("result", LS_GameStatusCode::STATUS_CODE_OK.reply()["result"]);
  });
}

}  // namespace

Json DS_GameDAO::GetStartGameData() const {
  if (!startGameData) throw Error("the scene has no startGameData");
  return Json::parse(startGameData->text);
}

Json DS_GameDAO::GetSpinData() {
  if (!TestData) throw Error("the scene has no TestData");
  if (TestDataList.empty()) {
    // Moved into TestDataList when every reply has parsed; after an error the list is still empty,
    // and the next call tries again.
    std::vector<Json> all;
    for (const std::string& reply : text::split(TestData->text, "+")) all.push_back(Json::parse(reply));
    TestDataList = std::move(all);
  }
  // With 3 replies the calls get 0, 1, 2 and then 0 again.
  return TestDataList.at(currentSpinAndNextFeverDataIndex++ % TestDataList.size());
}

LocalDataServer::LocalDataServer() {
  DS_SlotGameSystem.registerCmd("start_game", [] { return cannedReply(std::mem_fn(&DS_GameDAO::GetStartGameData)); });
  DS_SlotGameSystem.registerCmd("spin", [] { return nextRecordedReply(); });
  DS_SlotGameSystem.registerCmd("next_fever", [] { return nextRecordedReply(); });
  DS_JackpotSystem.registerCmd("get_jp_info", [] { return Json::object(); });
  registerSystem(DS_SlotGameSystem);
  registerSystem(DS_JackpotSystem);
  log::write(log::Debug, "LocalDataServer init");
}

}  // namespace VyrnSlotGame
