#include "games/slots/gondrel/main_game.h"

#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/gondrel/rules/local_server.h"
#include "games/slots/gondrel/rules/records.h"
#include "games/slots/gondrel/rules/win_sound.h"

REGISTER_COMPONENT(Gondrel_MainGame)

Gondrel_MainGame::Gondrel_MainGame() {
  rules.turboWait = 0.3f;
  rules.bannerStopsMusic = rules.cleanScreenHasMusic = false;
  rules.quietChannels = {1, 2, 7};
  refusals.withAny = "{0}";
  m_bHearsCheatAck = false;
}

void Gondrel_MainGame::connect() {
  using namespace line_slots;
  onJoin<Gondrel_GameSettings, RecoverData>(
      {this, [this](const Gondrel_GameSettings& settings, const RecoverData& recovery) {
    takeGame(oddsOf(settings.m_vec_stMainSymbolOdds), recovery);
  }});
  onMainSpin<Gondrel_MainSpinAck>({this, [this](const Gondrel_MainSpinAck& ack) {
    takeSpin(ack.m_iTotalWin, ack.m_vecReelMatrix, ack.m_vecLineInfo);
  }});
  onAnswer<int32_t, int32_t>(FREE_GAME_START, {this, &Gondrel_MainGame::takeFreeStart});
  onAnswer<Gondrel_FreeSpinAck>(FREE_GAME_SPIN, {this, &Gondrel_MainGame::takeFreeSpin<Gondrel_FreeSpinAck>});
  open(Gondrel_Protocol::kGameID, Gondrel_Protocol::kGameName, std::make_unique<Gondrel_LocalServer>());
}

void Gondrel_MainGame::playWinSound() {
  using gondrel::WinSound;
  const WinSound sound = gondrel::winSoundOf(play.m_vecLineInfo);
  if (sound == WinSound::ByOdds) return LineSlotRound::playWinSound();
  if (sound != WinSound::OfAKind)
    SndMgr->playOn(Slot_SoundMgr::kWinChannel, sound == WinSound::Scatter ? "SE_SCATTER_WIN" : "SE_WILD_WIN", 1);
}
