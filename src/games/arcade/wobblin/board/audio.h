#pragma once

#include "framework/game/round/banners.h"
#include "framework/game/round/round_sounds.h"
#include "games/arcade/wobblin/rules/protocol.h"

namespace wobblin {

// The game's sounds, by the names of their files, and which of them go with a prize. The scene has the words of the
// spoken ones, which are also to be read. While the game is open it sets the volumes, and gives the lobby its own back.
class Wobblin_Audio : public betting::RoundSounds {
 public:
  static constexpr float kFadeTime = 0.4f;

  void later(std::string_view name, float secs) { DelayPlay(clip(name), secs); }
  void changeMusic(std::string_view name) { FadeOutOldAndFadeInNewBgm(clip(name), kFadeTime, kFadeTime); }
  void say(std::string name) { play(name); }  // for scenes

  static std::string_view settleMusic(int playResult);
  static std::string battleMusic(int playResult);  // of a prize with a fight
  static std::string_view doubleVoice(int doubleResult);
  static std::string lampVoice(int lamp);
  static std::string luckyVoice(int seat);  // 1 to 8, or kEverySeat

  float m_reqMusicVolumn = 0.85f, m_reqSoundVolumn = 0.85f;
  std::vector<Ref<Sound>> m_vecSound;
  Ref<betting::RoundMessage> caption;
  FIELDS_ON(RoundSounds, m_reqMusicVolumn, m_reqSoundVolumn, m_vecSound, caption)
  METHODS(say)

 protected:
  void onCreate() override;
  void onStart() override;
  void onDestroy() override;

 private:
  float m_lobbyMusicVolumn = 0, m_lobbySoundVolumn = 0;
};

}  // namespace wobblin
