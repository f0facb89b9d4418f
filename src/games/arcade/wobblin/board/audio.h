#pragma once

#include "framework/game/round/banners.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/arcade/wobblin/rules/protocol.h"

namespace wobblin {

// The game's sounds, by the names of their files, and which of them go with a prize. The scene has the words of the
// spoken ones, which are also to be read. While the game is open it sets the volumes.
class Wobblin_Audio : public GameSoundMgr {
 public:
  static constexpr float kFadeTime = 0.4f;

  void softly(std::string_view name, float share) { Play(name, offset(share)); }
  void later(std::string_view name, float secs, float share = 1) { DelayPlay(name, secs, false, offset(share)); }
  void changeMusic(std::string_view name) { fadeToMusic(name, kFadeTime, kFadeTime); }
  void say(std::string name) { Play(name); }  // for scenes

  static std::string_view settleMusic(int playResult);
  static std::string battleMusic(int playResult);  // of a prize with a fight
  static std::string_view doubleVoice(int doubleResult);
  static std::string lampVoice(int lamp);
  static std::string luckyVoice(int seat);  // 1 to 8, or kEverySeat

  float m_reqMusicVolumn = 0.85f, m_reqSoundVolumn = 0.85f;
  Ref<betting::RoundMessage> caption;
  FIELDS_ON(GameSoundMgr, m_reqMusicVolumn, m_reqSoundVolumn, caption)
  METHODS(say)

 protected:
  void onCreate() override;

 private:
  float offset(float share) const { return (share - 1) * m_reqSoundVolumn; }
};

}  // namespace wobblin
