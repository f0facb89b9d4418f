/*
 * Shows the rooms as a row of cards and reports the one that is clicked. A card raises its own
 * event with the room from its last UpdateView, and RoomCards passes that on through its own
 * event. Cards are kept from one list to the next: missing ones are cloned and spare ones hidden.
 */
#include "games/arcade/caldrith_wc/room_cards.h"

REGISTER_COMPONENT(caldrith_wc::SelectRoomItem)
REGISTER_COMPONENT(caldrith_wc::RoomCards)

namespace caldrith_wc {

void SelectRoomItem::onCreate() {
  m_joinBtn->down.set({this, [this] { m_headerBar->show("按鈕_按下"); }});
  m_joinBtn->up.set({this, [this] { m_headerBar->show("按鈕_一般"); }});
  m_joinBtn->click.set({this, [this] { chosen(m_room); }});
}

void SelectRoomItem::UpdateView(const Str_RoomInfo& room) {
  m_room = room;
  m_roomNo->text = text::number(room.m_iRoomID, "000");
  m_roomPlayerCounts->text = text::number(room.m_iPlayerNum);

  // Room and day make the seed, so a room looks the same at each update until the day changes:
  // room 1000012 on day 5 gives 12 + 5 = 17.
  Random random(room.m_iRoomID % 1'000'000 + Clock::local(Clock::unixMs()).day);
  std::vector<int> pool(MAX_SEATS);
  std::iota(pool.begin(), pool.end(), 0);
  // Draws all seats in random order without repeats. With 3 players the first three drawn get a
  // person and the other seven an empty seat. The loop empties the pool, so no seat keeps its
  // state from an earlier room.
  for (int seated = 0; !pool.empty(); ++seated) {
    const auto drawn = pool.begin() + random.range(0, int32_t(pool.size()));
    m_people[*drawn]->setActive(seated < room.m_iPlayerNum);
    m_seats[*drawn]->setActive(seated >= room.m_iPlayerNum);
    pool.erase(drawn);
  }
  m_arrows->Show(room.m_iPlayerNum < MAX_SEATS);
  m_roomFullLogo->setActive(room.m_iPlayerNum >= MAX_SEATS);
}

void RoomCards::Rewind() {
  m_scrollView->stop();
  m_scrollView->place = {0, 1};
}

void RoomCards::showRooms(const std::vector<Str_RoomInfo>& list) {
  // Taken before the list is looked at, so the scene has to provide at least one card even when
  // there are no rooms.
  Object& first = m_rooms.front()->object();
  while (m_rooms.size() < list.size()) m_rooms.push_back(first.clone(first.parent()).get<SelectRoomItem>());
  for (size_t i = 0; i < m_rooms.size(); ++i) {
    m_rooms[i]->object().setActive(i < list.size());
    m_rooms[i]->chosen.set({this, [this](const Str_RoomInfo& room) { chosen(room); }});
    if (i < list.size()) m_rooms[i]->UpdateView(list[i]);
  }
  m_scrollView->horizontal = list.size() > 2;
}

void RoomCards::Appear() {
  // showRooms sets this flag, so it has to run before Appear; one or two rooms stay where they
  // are.
  if (!m_scrollView->horizontal) return;
  m_twPos->reset();
  m_twPos->play();
}

}  // namespace caldrith_wc
