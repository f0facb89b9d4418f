#pragma once

#include <optional>

#include "engine/engine.h"
#include "games/slots/common/rules/face.h"
#include "games/slots/crelix/rules/records.h"

class Crelix777_FeatureMgr;
class Crelix777_JPWheelMgr;
class Crelix777_MainGame;

// What follows a spin of Crelix with feature symbols: one small slot after the other as the server names them, and
// perhaps the game's own wheel. The main game awaits play(), and hands it the answers.
class Crelix777_FeatureGame : public Component {
 public:
  Ref<Crelix777_MainGame> MainGame;
  Ref<Crelix777_JPWheelMgr> JPWheelMgr;

  Routine play();                                      // its wins are added to the round's
  void takeFeatureSpin(const Crelix777_FeatureData&);  // both throw at what can't be
  void takeWheelSpin(const Crelix777_OwnJPData&);

  FIELDS(MainGame, JPWheelMgr)

 private:
  Ref<Crelix777_FeatureMgr> nextSlot() const;  // none unless the state is a feature's
  Routine playSlot(Ref<Crelix777_FeatureMgr>);
  Routine playWheel();
  Wait hear(const std::string& clip, int index = 0, float more = 0) const;  // plays it, and waits for its end

  Crelix777_FeatureData m_FeatureData;
  slot::Face m_vecFeatureReelMatrix;
  std::optional<Crelix777_OwnJPData> m_OwnJPData;
};
