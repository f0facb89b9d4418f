#pragma once

#include "framework/kit/ui/custom_btn.h"
#include "games/arcade/common/caldrith_machine/rooms/room_list.h"

namespace caldrith_machine {

// The tile of one room.
class SelectRoomItem : public Component {
 public:
  void UpdateView(const Str_RoomInfo&);
  Event<const Str_RoomInfo&> chosen;
  FIELDS(m_bg, m_people, m_roomPlayerCounts, m_roomNo, m_arrows, m_joinBtn)

 protected:
  void onCreate() override;

 private:
  void showBg(bool bePress);
  Ref<Image> m_bg;
  std::vector<Ref<Object>> m_people;
  Ref<Label> m_roomPlayerCounts, m_roomNo;
  Ref<JoinArrows> m_arrows;
  Ref<Touch> m_joinBtn;
  Str_RoomInfo m_room;
};

// Rooms on pages of as many as there are tiles, with a dot for each page.
class RoomPages : public RoomList {
 public:
  void showRooms(const std::vector<Str_RoomInfo>&) override;
  FIELDS(m_rooms, m_moveLeftBtn, m_moveRightBtn, m_pageNodes)

 protected:
  void onCreate() override;

 private:
  int pages() const { return (int(m_list.size()) - 1) / int(m_rooms.size()) + 1; }
  void turnTo(int page);
  void _updatNodePageView();

  std::vector<Ref<SelectRoomItem>> m_rooms;
  Ref<kit::CustomBtn> m_moveLeftBtn, m_moveRightBtn;
  std::vector<Ref<Image>> m_pageNodes;
  std::vector<Str_RoomInfo> m_list;
  int m_curPageIndex = 0;
};

}  // namespace caldrith_machine
