#pragma once

#include "games/arcade/common/caldrith_machine/rooms/room_list.h"

namespace caldrith_wc {

using caldrith_machine::Str_RoomInfo;

// The card of one room. The list tells only how many play there, so the card seats them itself: in the same way all
// day.
class SelectRoomItem : public Component {
 public:
  static constexpr int MAX_SEATS = 10;
  void UpdateView(const Str_RoomInfo&);
  Event<const Str_RoomInfo&> chosen;
  FIELDS(m_roomNo, m_roomPlayerCounts, m_joinBtn, m_headerBar, sized(m_people, MAX_SEATS), sized(m_seats, MAX_SEATS),
         m_arrows, m_roomFullLogo)

 protected:
  void onCreate() override;

 private:
  Ref<Label> m_roomNo, m_roomPlayerCounts;
  Ref<Touch> m_joinBtn;
  Ref<Image> m_headerBar;
  std::vector<Ref<Object>> m_people, m_seats;
  Ref<caldrith_machine::JoinArrows> m_arrows;
  Ref<Object> m_roomFullLogo;
  Str_RoomInfo m_room;
};

// The rooms in a row. With more than two it slides in, and scrolls.
class RoomCards : public caldrith_machine::RoomList {
 public:
  void Rewind() override;
  void showRooms(const std::vector<Str_RoomInfo>&) override;
  void Appear() override;
  FIELDS(m_rooms, m_scrollView, m_twPos)

 private:
  std::vector<Ref<SelectRoomItem>> m_rooms;  // more are cloned from the first
  Ref<ScrollView> m_scrollView;
  Ref<MoveTween> m_twPos;
};

}  // namespace caldrith_wc
