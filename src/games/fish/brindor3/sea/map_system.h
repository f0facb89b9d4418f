#pragma once

#include "games/fish/common/maps/sea_map.h"
#include "games/fish/common/stage/sound_manager.h"

namespace Brindor3 {

// Shows the ground of the level that runs, and plays its music. A ground's id is twice its number; one more: in its
// boss's form.
class MapSystem : public Component {
 public:
  void InitMap(int32_t mapId);    // on sitting down
  void ChangeMap(int32_t mapId);  // between two levels
  void MapUpdate(float deltaTime, float gameTime) { NowMap().MapUpdate(deltaTime, gameTime); }
  void PlayMapBGM();  // also after a bonus that has had music of its own

  fish::SeaMap& NowMap() const { return *_maps.at(size_t(_curMap)); }
  float RotationZ() const;  // of what turns; 180 where nothing does

  FIELDS(_maps, SndMgr)

 protected:
  void onStart() override;

 private:
  void take(int32_t mapId);

  std::vector<Ref<fish::SeaMap>> _maps;
  Ref<fish::BD2Plus_SoundManager> SndMgr;
  int32_t _curMap = 0;
  bool _isBossMap = false;
};

}  // namespace Brindor3
