#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"
#include "games/slots/gravona/rules/records.h"

namespace Va2::Common {
class Command;
}
namespace Va2::User {
class IGameClientCallbacks;
}
class PX_SlotBar;

// The game runs by itself as yet: these keep the places of the application's sound, error texts, session and shared
// jackpot, which take over one by one.
namespace gravona {

struct SoundManager : Component {
  static Ref<SoundManager> Instance() { return {}; }
  void PlayMusic(Ref<Sound>) {}
  void PlaySound(Ref<Sound>) {}
  void SetMusicVolume(float) {}
  void SetSoundVolume(float) {}
  float GetMusicVolume() { return 0.5f; }
  bool GetMusicIsPlaying() { return false; }
  void PlaySoundByOrder(Ref<Sound>, float, bool) {}
  void PlaySoundByOrder(int, Ref<Sound>, float, bool) {}
  void StopSoundbyOrder(int) {}
  void RemoveMusic() {}
  void StopSound(bool) {}
};

struct GameErrorCode {
  enum {
    DISCONNECTED_MASTER_KICKED,
    LEAVEGAME_GAME_SERVER_SHUTDOWN,
    JOINGAME_MONEY_IS_BELOW_MINIMUM,
    JOINGAME_MONEY_IS_ABOVE_MAXIMUM,
  };
  static std::string GetMsg(uint32_t code) { return text::format("Error {0}", {code}); }
};

struct ClientNetwork {
  static ClientNetwork& Instance() {
    static ClientNetwork session;
    return session;
  }
  bool m_bEnableReconnect = true;
  void RegistGameClient(Va2::User::IGameClientCallbacks&, int32_t, const std::string&) {}
  void OnReturnSelectGame() {}
};

struct LoadingBar {
  static inline std::string m_sGameName;
  static void SetGameReady() {}
};

struct LobbyGameDef {
  static int32_t GetGameIDByGameName(const std::string&) { return 0; }
};

struct pX_JpBoardMgr : Component {
  void FadeInBarBoard(float) {}
  void FadeOutBarBoard(float) {}
};

struct pX_JpCtrlBase : Component {
  Ref<pX_JpBoardMgr> JpBoardMgr;
  bool IsJpGameFinish() { return true; }
  void UpdateJpMode() {}
  void JpGameStart() {}
  void Init(Ref<PX_SlotBar>, const std::vector<pX_PJPLevel>&, const std::vector<int32_t>&) {}
};

struct pX_JpCtrlMgr {
  static pX_JpCtrlMgr& Instance() {
    static pX_JpCtrlMgr mgr;
    return mgr;
  }
  void JpMode(int32_t) {}
  Ref<pX_JpCtrlBase> JpCtrl() { return {}; }
  void InitProtocol(int, int, int, int, int, int, int) {}
  void Recv_JpStartAck(Va2::Common::Command&) {}
  void Recv_JpSpinAck(Va2::Common::Command&) {}
  void Recv_JpSettleAck(Va2::Common::Command&) {}
  void Recv_BroadcastJpAck(Va2::Common::Command&) {}
};

}  // namespace gravona
