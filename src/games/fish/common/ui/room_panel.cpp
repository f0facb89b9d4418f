#include "games/fish/common/ui/room_panel.h"

#include "app/text/localization_system.h"

#include <algorithm>

REGISTER_COMPONENT(fish::UIRoom)
REGISTER_COMPONENT(fish::RoomPanel)

namespace fish {
namespace {

constexpr float TITLE_MESSAGE_INTERVAL = 8;
constexpr const char* TITLE_MESSAGES[] = {"id_fish_choose_table", "id_fish_vacant_table", "id_fish_join_table"};

}  // namespace

void UIRoom::SetData(const RoomData& data) {
  _roomData = data;
  object().get<Button>()->interactable = data.m_Num < data.m_MaxNum;
  roomID->text = text::number(data.m_ID, "D2");
  lock->setActive(data.m_Num > 0);
  table->picture = m_Clips->Sprite("roomMatch", "table", std::clamp(data.m_Num, 0, 4));
  table->nativeSize();
}

void UIRoom::OnClick() {
  if (_roomData.m_Num >= _roomData.m_MaxNum) return;
  m_Sound->PlaySFX(Sfx::ROOM_CHOOSE);
  onChosen(_roomData);
}

void RoomPanel::onCreate() {
  _msgTimer = TITLE_MESSAGE_INTERVAL;
  for (const Ref<UIRoom>& room : object().below<UIRoom>())
    room->onChosen = {this, [this](RoomData data) { onChosen(data); }};
}

void RoomPanel::Initialize() {
  m_slide.kill();
  placePages(0);
  _roomPage = 0;
  UpdateRoomList({});
}

void RoomPanel::UpdateRoomList(std::vector<RoomData> list) {
  _roomList = std::move(list);
  _roomPage = std::min(_roomPage, std::max(0, maxRoomPage() - 1));
  UpdatePage();
}

void RoomPanel::UpdatePage() {
  size_t next = size_t(_roomPage) * ROOMS_PAGE;
  for (const Ref<UIRoom>& room : pages[size_t(_displayPage)]->below<UIRoom>()) {
    room->object().setActive(next < _roomList.size());
    if (next < _roomList.size()) room->SetData(_roomList[next++]);
  }
}

void RoomPanel::turn(int by) {
  if (m_slide.running() || maxRoomPage() <= 1) return;
  m_Sound->PlaySFX(Sfx::ROOM_NEXT);
  _displayPage = (_displayPage + 3 + by) % 3;
  _roomPage = (_roomPage + maxRoomPage() + by) % maxRoomPage();
  UpdatePage();
  const float from = float(by) * moveDistance;
  placePages(from);
  m_slide = tween::value(this, from, 0, moveDuration / speed, {this, &RoomPanel::placePages}).ease(Ease::Linear);
}

void RoomPanel::placePages(float offset) {
  for (const int side : {-1, 0, 1}) {
    Object& page = *pages[size_t(_displayPage + 3 + side) % 3];
    page.setAnchored({float(side) * moveDistance + offset, page.anchored().y});
  }
}

void RoomPanel::Refresh() {
  m_Sound->PlaySFX(Sfx::SFX_BET_SWITCH);
  onRefresh();
}

void RoomPanel::onUpdate() {
  _msgTimer += Clock::dt();
  _title->color.a = std::clamp(std::min(_msgTimer, TITLE_MESSAGE_INTERVAL - _msgTimer), 0.f, 1.f);
  if (_msgTimer < TITLE_MESSAGE_INTERVAL) return;
  _msgTimer = 0;
  _title->text = LocalizationSystem::GetLocalizedValue(TITLE_MESSAGES[_msgIndex++ % std::size(TITLE_MESSAGES)]);
}

}  // namespace fish
