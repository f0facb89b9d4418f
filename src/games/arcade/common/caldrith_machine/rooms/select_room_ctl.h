#pragma once

#include "games/arcade/common/caldrith_machine/rooms/password_ctl.h"
#include "games/arcade/common/caldrith_machine/rooms/room_list.h"

class GameLink;

namespace caldrith_machine {

// The screen on which the player chooses a room. Its list is fetched anew every seven seconds while nobody touches it.
class SelectRoomCtl : public Component {
 public:
  Routine Play();  // until a join has succeeded
  void Hide();
  FIELDS(m_data, m_link, m_container, m_tips, m_list, m_passwordCtl, m_messageCtl, m_bgMask)

 protected:
  void onUpdate() override { m_showTitleJob.MoveNext(); }

 private:
  Routine browse();
  Routine join(Str_RoomInfo);
  Routine _queryRoomList();
  Routine _autoUpdateRoomList();
  Routine _showTitle();

  Ref<GameData> m_data;
  Ref<GameLink> m_link;
  Ref<Object> m_container, m_bgMask;
  std::vector<Ref<Object>> m_tips;
  Ref<RoomList> m_list;
  Ref<SelectRoomPasswordCtl> m_passwordCtl;
  Ref<SelectRoomMessageCtl> m_messageCtl;
  kit::PSJob m_showTitleJob, m_autoUpdateRoomListJob;
  std::optional<Str_RoomInfo> m_chosen;
  bool m_bePauseTipUpdateTime = false;
};

}  // namespace caldrith_machine
