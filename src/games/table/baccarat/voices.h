#pragma once

#include "games/table/baccarat/audio_manager.h"

// The dealer's announcements that take several clips. They run side by side, and each clip cuts the one that is heard.
// A side is an area's number.
class Baccarat_Voices : public Component {
 public:
  Ref<Baccarat_AudioManager> audio;
  float m_fBeforeTwoCardPoint = 0.5f, m_fAfterTwoCardPoint = 0.8f;
  bool countsRounds = true;  // and has a word for every tenth
  bool m_bVoiceFinished = false;

  void PlayWelcomeVoice() { m_VoiceChannel3Co = start(welcome()); }
  void PlayPlaceBetVoice() { start(placeBet()); }
  void PlayChangeDeckVoice();
  void PlayPoint4Voice(int side, int iPoint) { start(twoCardPoint(side, iPoint)); }
  // With a delay the number comes so many seconds after the side's name began; else when that has ended.
  void PlayPoint1Voice(int side, int iPoint, float fForceDelayTime = 0) { start(total(side, iPoint, fForceDelayTime)); }
  void PlayPoint2Voice(int iPlayerPoint, int iBankerPoint, float untilPlayers, float untilBankers) {
    start(bothTotals(iPlayerPoint, iBankerPoint, untilPlayers, untilBankers));
  }
  Wait finished() {
    return until({this, [this] { return m_bVoiceFinished; }});
  }
  FIELDS(audio, m_fBeforeTwoCardPoint, m_fAfterTwoCardPoint, countsRounds)

 private:
  Routine welcome();
  Routine placeBet();
  Routine twoCardPoint(int side, int iPoint);
  Routine total(int side, int iPoint, float fForceDelayTime);
  Routine bothTotals(int iPlayerPoint, int iBankerPoint, float untilPlayers, float untilBankers);
  float speakNumber(int iPoint);

  Run m_VoiceChannel3Co;
  int m_iRoundNow = 0;
};
