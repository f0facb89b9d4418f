#pragma once

#include "games/fish/common/maps/sea_map.h"
#include "games/fish/common/stage/sound_manager.h"

namespace fish {

// Shows the ground of the level that runs, and plays its music. A ground's id is twice its number; one more: in its
// boss's form.
class MapSystem : public Component {
 public:
  void InitMap(int32_t mapId);    // on sitting down
  void ChangeMap(int32_t mapId);  // between two levels
  void MapUpdate(float deltaTime, float gameTime) { NowMap().MapUpdate(deltaTime, gameTime); }
  void playPowerupBGM(int32_t bgm);
  void endPowerupBGM();  // where several run, the last one's end
  void playMusicOf(int32_t mapId, float fade = 0);

  SeaMap& NowMap() const { return *_maps.at(size_t(_curMap)); }
  float RotationZ() const;  // of what turns; 180 where nothing does

  FIELDS(_maps, kingsMusic, m_WaitsForPowerups, SndMgr)

 protected:
  void onStart() override;

 private:
  void take(int32_t mapId);

  std::vector<Ref<SeaMap>> _maps;
  Ref<BD2Plus_SoundManager> SndMgr;
  int32_t kingsMusic = 4;  // each ground's own has its number
  int32_t _curMap = 0;
  int32_t _bgm = 0;  // the level's; between two levels, the next one's
  bool _isBossMap = false;
  bool m_WaitsForPowerups = false;
  int m_powerups = 0;  // that have music of their own
};

}  // namespace fish
