/*
 * Shows the rooms as pages of tiles and lets the player turn them. showRooms keeps a copy of the
 * list, and _updatNodePageView redraws dots, tiles and arrows from that copy and m_curPageIndex,
 * so both must be set before it runs. A tap on a tile travels through the tile's chosen event to
 * the list's own, while turning a page fires browsed.
 */
#include "games/arcade/common/caldrith_machine/rooms/room_pages.h"

REGISTER_COMPONENT(caldrith_machine::SelectRoomItem)
REGISTER_COMPONENT(caldrith_machine::RoomPages)

namespace caldrith_machine {

void SelectRoomItem::onCreate() {
  m_joinBtn->down.add({this, [this] { showBg(true); }});
  m_joinBtn->up.add({this, [this] { showBg(false); }});
  m_joinBtn->click.add({this, [this] { chosen(m_room); }});
}

void SelectRoomItem::UpdateView(const Str_RoomInfo& room) {
  m_room = room;
  m_roomNo->text = text::number(room.m_iRoomID, "000");
  m_roomPlayerCounts->text = text::format("{0:00}/{1:00}", {room.m_iPlayerNum, room.m_iMaxPlayerNum});
  for (int seat = 0; seat < int(m_people.size()); ++seat) m_people[seat]->setActive(seat < room.m_iPlayerNum);
  showBg(false);
  m_arrows->Show(!room.isFull());
}

void SelectRoomItem::showBg(bool bePress) {
  m_bg->show(bePress && !m_room.isFull() ? "未滿桌按下"
             : m_room.m_iPlayerNum == 0  ? "空桌"
             : m_room.isFull()           ? "滿桌"
                                         : "未滿桌");
}

void RoomPages::onCreate() {
  m_moveLeftBtn->SetOnClick({this, [this] { turnTo(m_curPageIndex - 1); }});
  m_moveRightBtn->SetOnClick({this, [this] { turnTo(m_curPageIndex + 1); }});
  for (const auto& tile : m_rooms) tile->chosen.add({this, [this](const Str_RoomInfo& room) { chosen(room); }});
}

void RoomPages::showRooms(const std::vector<Str_RoomInfo>& list) {
  m_list = list;
  // The first dot is the template for the others, so the scene must supply at least one. Surplus
  // dots are kept and merely hidden when the list shrinks.
  Object& first = m_pageNodes.front()->object();
  while (int(m_pageNodes.size()) < pages()) m_pageNodes.push_back(first.clone(first.parent()).get<Image>());
  for (int page = 0; page < int(m_pageNodes.size()); ++page)
    m_pageNodes[page]->object().get<Touch>()->click.set({this, [this, page] { turnTo(page); }});
  if (m_curPageIndex >= pages()) m_curPageIndex = 0;
  _updatNodePageView();
}

void RoomPages::turnTo(int page) {
  m_curPageIndex = std::clamp(page, 0, pages() - 1);
  _updatNodePageView();
  browsed();
}

void RoomPages::_updatNodePageView() {
  for (int page = 0; page < int(m_pageNodes.size()); ++page) {
    m_pageNodes[page]->show(page == m_curPageIndex ? "頁數_亮" : "頁數_暗");
    m_pageNodes[page]->object().setActive(page < pages());
  }
  // With 4 tiles and 11 rooms, page 2 starts at index 8: three tiles take rooms 8 to 10, then
  // index stays at 11 and the fourth tile is hidden.
  size_t index = m_curPageIndex * m_rooms.size();
  for (const auto& tile : m_rooms) {
    tile->object().setActive(index < m_list.size());
    if (index < m_list.size()) tile->UpdateView(m_list[index++]);
  }
  m_moveLeftBtn->object().setActive(m_curPageIndex > 0);
  m_moveRightBtn->object().setActive(m_curPageIndex < pages() - 1);
}

}  // namespace caldrith_machine
