/*
 * Runs the room screen as one coroutine that alternates between waiting for a choice and trying to
 * join. The list's chosen event fills m_chosen, which ends browse; join then sends the request and
 * waits for cmdJoinRoomAck. That ack is the shared signal: join leaves it set on success and
 * clears it on failure, and Play loops until it is set. The tips run beside this from onUpdate.
 */
#include "games/arcade/common/caldrith_machine/rooms/select_room_ctl.h"

#include "app/text/localization_system.h"
#include "framework/game/client/game_link.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"

REGISTER_COMPONENT(caldrith_machine::SelectRoomCtl)

namespace caldrith_machine {
namespace {

constexpr int32_t AUTO_UPDATE_ROOM_LIST_DURATION = 7000, kSuccessShowTime = 1000;

const char* wordsFor(int32_t error) {
  switch (error) {
    case PLAYER_JOINROOM_ERR_ROOMID:
      return "id_caldrith_room_id";
    case PLAYER_JOINROOM_ROOM_IS_FULL:
      return "id_caldrith_room_full";
    case PLAYER_JOINROOM_ALREADY_IN_ROOM:
      return "id_caldrith_room_own";
    case PLAYER_JOINROOM_ALL_ROOM_IS_FULL:
      return "id_caldrith_rooms_full";
    case PLAYER_JOINROOM_ALREADY_BE_USED_ERROR:
      return "id_caldrith_room_used";
    case PLAYER_JOINROOM_PASSWORD_ERROR:
      return "id_caldrith_room_password";
    default:
      return "id_caldrith_room_error";
  }
}

}  // namespace

Routine SelectRoomCtl::Play() {
  m_messageCtl->HideAll();
  m_passwordCtl->Hide();
  m_showTitleJob = kit::PSJob(_showTitle());
  m_list->chosen.set({this, [this](const Str_RoomInfo& room) { m_chosen = room; }});
  m_list->browsed.set({this, [this] { m_autoUpdateRoomListJob = kit::PSJob(_autoUpdateRoomList()); }});
  m_list->Rewind();
  // The first list must be in before the container is shown, so the player does not see the screen
  // without its rooms.
  co_await _queryRoomList();
  m_container->setActive(true);
  m_list->Appear();
  co_await frame();
  m_link->ready();

  while (!m_data->cmdJoinRoomAck) {
    m_bgMask->setActive(false);
    co_await browse();
    GameAudio::Play(m_chosen->isFull() ? "buttonChoice" : "selectRoom");
    if (!m_chosen->isFull()) co_await join(*m_chosen);
  }
  co_await m_messageCtl->Fadein(SelectRoomMessageCtl::SUCCESS_MODE);
  co_await kit::waitTime(kSuccessShowTime);
  co_await m_messageCtl->Fadeout();
}

void SelectRoomCtl::Hide() {
  m_container->setActive(false);
  m_bgMask->setActive(false);
  m_showTitleJob = {};
}

Routine SelectRoomCtl::browse() {
  m_data->beForceDisableHomeBtn = m_bePauseTipUpdateTime = false;
  // Firing browsed replaces the refresh job with a new one, so the full seven seconds start over.
  m_list->browsed();
  // The refresh job is advanced only here, so the list is not refreshed on the timer during a
  // join.
  for (m_chosen.reset(); !m_chosen; co_await frame()) m_autoUpdateRoomListJob.MoveNext();
}

// It leaves the answer in the data if it is a success.
Routine SelectRoomCtl::join(Str_RoomInfo room) {
  play(m_bgMask, "SelectRoom_BgFadein");
  // An empty room is first tried without a password. If the answer is that it is already in use,
  // the next pass asks for one.
  for (bool needsPassword = room.m_iPlayerNum != 0;; needsPassword = true) {
    Cmd_JoinRoomReq req{.m_iRoomID = uint32_t(room.m_iRoomID)};
    if (needsPassword) {
      m_data->beForceDisableHomeBtn = false;
      m_bePauseTipUpdateTime = true;
      co_await m_passwordCtl->Play(room.m_iRoomID);
      m_passwordCtl->Hide();
      // No ack is set at this point, so a cancel sends Play back to browsing.
      if (m_passwordCtl->beCancel()) co_return;
      req.m_iPassword = std::stoi(m_passwordCtl->inputPassword());
    }
    m_data->beForceDisableHomeBtn = true;
    co_await m_messageCtl->Fadein(SelectRoomMessageCtl::LOADING_MODE);
    m_data->SendCommand(U2G_JOIN_ROOM_REQ, req);
    while (!m_data->cmdJoinRoomAck) co_await frame();
    co_await m_messageCtl->Fadeout();
    if (m_data->cmdJoinRoomAck->m_bSuccess) co_return;

    // Copied out because the ack is cleared before the code is tested below.
    const int32_t code = m_data->cmdJoinRoomAck->m_iErroID;
    GameAudio::Play("password_error");
    co_await m_messageCtl->RunErrorProcess(LocalizationSystem::GetLocalizedValue(wordsFor(code)), code);
    co_await _queryRoomList();
    // Without this the next wait would end at once on the old answer, and Play would take the
    // failure for a success.
    m_data->cmdJoinRoomAck.reset();
    if (code != PLAYER_JOINROOM_ALREADY_BE_USED_ERROR && code != PLAYER_JOINROOM_PASSWORD_ERROR) co_return;
  }
}

Routine SelectRoomCtl::_queryRoomList() {
  // Cleared before the request goes out, so that the wait below ends on an answer that came after
  // it.
  m_data->beRecvRoomList = false;
  m_data->SendCommand(U2G_ROOM_LIST_REQ);
  while (!m_data->beRecvRoomList) co_await frame();
  m_list->showRooms(m_data->cmdRoomList.m_vecRoomInfo);
}

Routine SelectRoomCtl::_autoUpdateRoomList() {
  for (;;) {
    co_await kit::waitTime(AUTO_UPDATE_ROOM_LIST_DURATION);
    co_await _queryRoomList();
  }
}

Routine SelectRoomCtl::_showTitle() {
  for (size_t shown = 0;; shown = (shown + 1) % m_tips.size()) {
    while (m_bePauseTipUpdateTime) co_await frame();
    for (size_t i = 0; i < m_tips.size(); ++i) m_tips[i]->setActive(i == shown);
    co_await kit::waitTime(config().selectRoomShowTitleDuration);
  }
}

}  // namespace caldrith_machine
