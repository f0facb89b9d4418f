#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

// All that the table makes heard. Each list has a clip for every value of its enumeration, and each channel plays one
// clip at a time.
class Baccarat_AudioManager : public Component {
 public:
  // clang-format off
  enum BGMIndex { NextGame, BettingTaiwan, OpenCardTaiwan, BettingForeign, OpenCardForeign };
  enum ClipSoundIndex {
    PanelUp, PanelDown, BetClipA, BetClipB, CountDown, CountDownZero, ChipsStack, ChipsMove, Rebet, Double, Clear,
    AutoRebet, Chips1, Chips6 = Chips1 + 5, History, History_Close, Inference, AmbienceNoise, AutoRebetOn, AutoRebetOff,
    InfoSwitch, InfoDot, InfoBack, InfoClick, WinScore
  };
  enum PokerSoundIndex {
    Deal1, Deal2, Deal3, Deal4, Open1, Open2, Open3, PutAway1_1, PutAway1_6 = PutAway1_1 + 5, PutAway2, PutAway3
  };
  enum WinSoundIndex { Big, Mega, Super, SprayGold };
  enum VoiceSoundIndex {
    Welcome1, Welcome2, WelcomeRandom1, WelcomeRandom2, NextPlayRandom1, NextPlayRandom2, PlaceBet, StopBet,
    SqueezingStart, SqueezingEnd, ForBanker, ForPlayer, Zero, Nine = Zero + 9, BankerEight, BankerNine, PlayerEight,
    PlayerNine, TwoDeal, PlayerDeal, BankerDeal, BankerWin, PlayerWin, Tie, YouWin, BigWin, MegaWin, SuperWin,
    ChangeDeck, ForBanker_Short
  };
  // clang-format on
  enum Channel { Effects = 1, MoreEffects, Voice, Ambience };

  std::vector<Ref<Sound>> m_vecBGM, m_vecClipSound, m_vecPokerSound, m_vecWinSound, m_vecVoiceSound;
  std::vector<std::string> m_vecVoiceWords;
  Event<std::string> spoken;

  void playBGMLocal(BGMIndex);
  void play(ClipSoundIndex, Channel = Effects);
  void play(PokerSoundIndex, Channel = Effects);
  void play(WinSoundIndex, Channel = Effects);
  float speak(VoiceSoundIndex);  // gives the clip's length
  void startAmbience();
  void stopSoundLocal(Channel);

  template <class Index>
  static Index oneOf(Index first, Index last) {
    return Index(Random::global().range(int32_t(first), int32_t(last) + 1));
  }
  FIELDS(sized(m_vecBGM, 5), sized(m_vecClipSound, 29), sized(m_vecPokerSound, 15), sized(m_vecWinSound, 4),
         sized(m_vecVoiceSound, 38), sized(m_vecVoiceWords, 38), spoken)

 protected:
  void onDestroy() override;
};

namespace baccarat {

using Audio = Baccarat_AudioManager;

// Ticks at 3, 2 and 1 and sounds the end at 0. A count that never shows 3 stays silent.
class CountDownBeeps {
 public:
  void hear(int count, Audio& audio) {
    if (count != m_iAudioCountDown || count < 0) return;
    --m_iAudioCountDown;
    audio.play(count > 0 ? Audio::CountDown : Audio::CountDownZero, Audio::MoreEffects);
  }

 private:
  int m_iAudioCountDown = 3;
};

}  // namespace baccarat
