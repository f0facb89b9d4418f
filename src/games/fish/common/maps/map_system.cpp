#include "games/fish/common/maps/map_system.h"

#include "games/fish/common/stage/king_sounds.h"

REGISTER_COMPONENT(fish::MapSystem)

namespace fish {

void MapSystem::onStart() {
  for (const Ref<SeaMap>& map : _maps)
    if (auto* halves = dynamic_cast<Map3*>(map.get()))
      halves->onOpen.add({this, [this] { SndMgr->PlaySFX(SoundData::SE_CROCODILE_BG_OPEN); }});
}

void MapSystem::take(int32_t mapId) {
  if (mapId < 0 || size_t(mapId / 2) >= _maps.size()) throw Error(text::format("there is no map {0}", {mapId}));
  _curMap = mapId / 2;
  _isBossMap = mapId % 2 != 0;
}

void MapSystem::InitMap(int32_t mapId) {
  NowMap().MapRelease();
  take(mapId);
  NowMap().MapInitialize();
  if (_isBossMap) NowMap().MapTransform(true);
  playMusicOf(mapId, 1);
}

void MapSystem::ChangeMap(int32_t mapId) {
  const int32_t before = _curMap;
  take(mapId);
  if (_isBossMap && before == _curMap) return NowMap().MapTransform(false);
  _maps[size_t(before)]->MapRelease();
  NowMap().MapInitialize();
  if (_isBossMap) NowMap().MapTransform(false);
}

void MapSystem::playMusicOf(int32_t mapId, float fade) {
  _bgm = mapId % 2 ? kingsMusic : mapId / 2;
  SndMgr->PlayBGM(_bgm, fade, fade);
}

void MapSystem::playPowerupBGM(int32_t bgm) {
  constexpr float kSoftly = 1;
  ++m_powerups;
  SndMgr->PlayBGM(bgm, kSoftly, kSoftly);
}

void MapSystem::endPowerupBGM() {
  constexpr float kLeaves = 0.5f, kComes = 1;
  if (--m_powerups == 0 || !m_WaitsForPowerups) SndMgr->PlayBGM(_bgm, kLeaves, kComes);
}

float MapSystem::RotationZ() const {
  const auto* turning = dynamic_cast<const Map0*>(&NowMap());
  return turning ? turning->RotationZ() : 180;
}

}  // namespace fish
