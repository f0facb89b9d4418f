#include "games/table/baccarat/voices.h"

#include "games/table/baccarat/rules/coup.h"

REGISTER_COMPONENT(Baccarat_Voices)

using namespace baccarat;

float Baccarat_Voices::speakNumber(int iPoint) {
  return audio->speak(Audio::VoiceSoundIndex(Audio::Zero + std::clamp(iPoint, 0, 9)));
}

Routine Baccarat_Voices::welcome() {
  co_await seconds(audio->speak(Audio::Welcome1));
  const auto second = Audio::oneOf(Audio::Welcome2, Audio::WelcomeRandom1);
  co_await seconds(audio->speak(second));
  if (second == Audio::WelcomeRandom1) audio->speak(Audio::WelcomeRandom2);
}

Routine Baccarat_Voices::placeBet() {
  m_VoiceChannel3Co.stop();
  co_await seconds(audio->speak(Audio::PlaceBet));
  if (!countsRounds || ++m_iRoundNow % 10 != 0) co_return;
  co_await seconds(1);
  audio->speak(Audio::oneOf(Audio::NextPlayRandom1, Audio::NextPlayRandom2));
}

void Baccarat_Voices::PlayChangeDeckVoice() {
  m_iRoundNow = 0;
  audio->speak(Audio::ChangeDeck);
}

Routine Baccarat_Voices::twoCardPoint(int side, int iPoint) {
  constexpr int kNatural = 8;
  const bool isBanker = side == BetNum_Banker;
  if (isBanker) co_await finished();
  co_await seconds(audio->speak(isBanker ? Audio::ForBanker_Short : Audio::ForPlayer));
  m_bVoiceFinished = false;
  co_await seconds(m_fBeforeTwoCardPoint);
  if (iPoint >= kNatural)
    audio->speak(Audio::VoiceSoundIndex((isBanker ? Audio::BankerEight : Audio::PlayerEight) + iPoint - kNatural));
  else
    speakNumber(iPoint);
  co_await seconds(iPoint >= kNatural ? 1.64f : m_fAfterTwoCardPoint);
  m_bVoiceFinished = true;
}

Routine Baccarat_Voices::total(int side, int iPoint, float fForceDelayTime) {
  m_bVoiceFinished = false;
  const float intro = audio->speak(side == BetNum_Banker ? Audio::ForBanker : Audio::ForPlayer);
  co_await seconds(fForceDelayTime != 0 ? fForceDelayTime : intro);
  co_await seconds(speakNumber(iPoint));
  m_bVoiceFinished = true;
}

Routine Baccarat_Voices::bothTotals(int iPlayerPoint, int iBankerPoint, float untilPlayers, float untilBankers) {
  audio->speak(Audio::ForPlayer);
  co_await seconds(untilPlayers);
  speakNumber(iPlayerPoint);
  co_await seconds(1);
  audio->speak(Audio::ForBanker);
  co_await seconds(untilBankers - 1);
  speakNumber(iBankerPoint);
  m_bVoiceFinished = true;
}
