#pragma once

#include "games/fish/common/rules/records.h"
#include "games/fish/common/stage/animation_database.h"
#include "games/fish/common/stage/sound_manager.h"

namespace fish {

// One table in the list of rooms. A full one can't be touched, and one with players asks for their code.
class UIRoom : public Component {
 public:
  Callback<void(const RoomData&)> onChosen;
  void SetData(const RoomData&);
  void OnClick();
  FIELDS(roomID, table, lock, m_Clips, m_Sound)
  METHODS(OnClick)

 private:
  Ref<Label> roomID;
  Ref<Image> table;
  Ref<Object> lock;
  Ref<BD2Plus_AnimationDatabase> m_Clips;
  Ref<BD2Plus_SoundManager> m_Sound;
  RoomData _roomData;
};

// The list of rooms: three pages of eight tables go round, so that the next one always slides in from the side. Its
// title explains by turns how tables are opened and joined.
class RoomPanel : public Component {
 public:
  static constexpr size_t ROOMS_PAGE = 8;
  Event<const RoomData&> onChosen;
  Event<> onRefresh;

  void Initialize();  // empty, at the first page
  void UpdateRoomList(std::vector<RoomData>);
  void NextPage() { turn(1); }
  void PrevPage() { turn(-1); }
  void Refresh();

  FIELDS(pages, _title, m_Sound, speed, moveDuration, moveDistance)
  METHODS(NextPage, PrevPage, Refresh)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  int maxRoomPage() const { return int((_roomList.size() + ROOMS_PAGE - 1) / ROOMS_PAGE); }
  void UpdatePage();
  void turn(int by);
  void placePages(float offset);

  std::array<Ref<Object>, 3> pages;
  Ref<Label> _title;
  Ref<BD2Plus_SoundManager> m_Sound;
  float speed = 1, moveDuration = 0.3f, moveDistance = 1280;

  std::vector<RoomData> _roomList;
  int _roomPage = 0, _displayPage = 1;
  Tween m_slide;
  float _msgTimer = 0;
  size_t _msgIndex = 0;
};

}  // namespace fish
