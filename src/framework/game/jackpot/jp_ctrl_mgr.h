#pragma once

#include <map>

#include "engine/engine.h"
#include "framework/game/jackpot/pjp_level.h"

namespace Va2::Common {
class Command;
}
class PX_SlotBar;
class PX_U_GameDownBar;
class pX_JpBoardMgr;

// What a slot sees of the shared jackpot: it tells of its bets, starts the jackpot game when a result awards it, and
// waits for its end.
class pX_JpCtrlBase : public Component {
 public:
  ENUM(GAME_STATE, int32_t, ERROR = -99, MAIN_GAME = 0, FREE_GAME = 1, BONUS_GAME = 2, JP_GAME = 4, SELF_JP_GAME = 5)

  Ref<pX_JpBoardMgr> JpBoardMgr;

  virtual bool IsJpGameFinish() const = 0;
  virtual void Init(Ref<PX_SlotBar>, const std::vector<pX_PJPLevel>& /*pjpLevel*/,
                    const std::vector<int32_t>& /*vecJpValueNow*/) {}
  virtual void Init(Ref<PX_U_GameDownBar>, const std::vector<pX_PJPLevel>& /*pjpLevel*/,
                    const std::vector<int32_t>& /*vecJpValueNow*/) {}
  virtual void UpdateJpMode() {}
  virtual void JpGameStart() {}
};

// For games and modes without a shared jackpot. Its board shows nothing, so that games may fade it like a real one.
class pX_JpNone : public pX_JpCtrlBase {
 public:
  static pX_JpNone& Instance();
  static bool IsExist() { return bool(s_instance); }
  static void Destroy();  // a real controller takes its place
  bool IsJpGameFinish() const override { return true; }

 protected:
  void onCreate() override;

 private:
  static inline Ref<pX_JpNone> s_instance;
};

// Which shared jackpot a game has. The mode comes with the join reply; then the game names its command numbers, and
// from then on it hands every jackpot command over unread:
//
//   pX_JpCtrlMgr::Instance().JpMode(info.m_iJPMode);
//   pX_JpCtrlMgr::Instance().InitProtocol(40, 41, 42, 40, 41, 42, 102);
//   if (auto ctrl = pX_JpCtrlMgr::Instance().JpCtrl()) ctrl->Init(slotBar, levels, values);
class pX_JpCtrlMgr : public Component {
 public:
  using Receiver = Callback<void(Va2::Common::Command&)>;
  struct Protocol {
    int32_t StartReq, SpinReq, SettleReq, StartAck, SpinAck, SettleAck, BroadcastAck;
  };
  struct Module {  // a jackpot game, as its own subsystem brings it
    Callback<Ref<pX_JpCtrlBase>()> controller;
    Callback<void(const Protocol&)> setProtocol;
    Receiver start, spin, settle, broadcast;  // none: such a command is dropped
  };
  static void add(int32_t mode, Module);

  static pX_JpCtrlMgr& Instance();
  int32_t JpMode() const { return m_iJpMode; }
  void JpMode(int32_t mode);
  Ref<pX_JpCtrlBase> JpCtrl() const;  // none before a mode is set
  void InitProtocol(int32_t StartReq, int32_t SpinReq, int32_t SettleReq, int32_t StartAck, int32_t SpinAck,
                    int32_t SettleAck, int32_t BroadcastAck);

  void Recv_JpStartAck(Va2::Common::Command& c) { pass(m_module.start, c); }
  void Recv_JpSpinAck(Va2::Common::Command& c) { pass(m_module.spin, c); }
  void Recv_JpSettleAck(Va2::Common::Command& c) { pass(m_module.settle, c); }
  void Recv_BroadcastJpAck(Va2::Common::Command& c) { pass(m_module.broadcast, c); }

 private:
  static std::map<int32_t, Module>& modules();
  static void pass(const Receiver& to, Va2::Common::Command& c) {
    if (to) to(c);
  }
  int32_t m_iJpMode = -1;
  Ref<pX_JpCtrlBase> m_JpCtrl;
  Module m_module;
  static inline Ref<pX_JpCtrlMgr> m_Instance;
};
