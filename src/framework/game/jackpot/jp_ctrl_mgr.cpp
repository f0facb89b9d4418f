/*
 * Chooses the jackpot controller and command handlers for the mode of the game. Modules register
 * under a mode number with add; JpMode then copies the matching one and asks it for its
 * controller, or falls back to pX_JpNone. InitProtocol passes the command numbers to the module
 * chosen at that moment, so JpMode has to come first.
 */
#include "framework/game/jackpot/jp_ctrl_mgr.h"

#include "framework/game/core/singleton.h"
#include "framework/game/jackpot/jp_board_mgr.h"

REGISTER_COMPONENT(pX_JpCtrlMgr)
REGISTER_COMPONENT(pX_JpNone)

void pX_JpNone::onCreate() {
  if (!s_instance) s_instance = this;
}

pX_JpNone& pX_JpNone::Instance() {
  pX_JpNone& none = pX_TheOne(s_instance, "PX_NoneJP");
  if (!none.JpBoardMgr) {
    none.JpBoardMgr = none.object().add<pX_JpBoardMgr>();
    none.JpBoardMgr->setEnabled(false);
  }
  return none;
}

void pX_JpNone::Destroy() {
  if (s_instance) s_instance->object().destroyNow();
}

std::map<int32_t, pX_JpCtrlMgr::Module>& pX_JpCtrlMgr::modules() {
  // Built on the first call, so add can register modules even during static initialization.
  static std::map<int32_t, Module> all;
  return all;
}

void pX_JpCtrlMgr::add(int32_t mode, Module module) { modules()[mode] = std::move(module); }

pX_JpCtrlMgr& pX_JpCtrlMgr::Instance() { return pX_TheOne(m_Instance, "__JpCtrlMgr__"); }

void pX_JpCtrlMgr::JpMode(int32_t mode) {
  m_iJpMode = mode;
  const auto found = modules().find(mode);
  if (found != modules().end()) {
    // controller is called unchecked, so each module must supply it; setProtocol may be left out.
    m_module = found->second;
    m_JpCtrl = m_module.controller();
  } else {
    log::write(log::Debug, text::format("█ Set m_iJpMode is {0}!! █", {mode}));
    // Emptied, so that no handler of the former mode stays in use.
    m_module = {};
    m_JpCtrl = pX_JpNone::Instance();
  }
}

Ref<pX_JpCtrlBase> pX_JpCtrlMgr::JpCtrl() const {
  if (!m_JpCtrl) log::write(log::Failure, "Please set JpMode!!");
  return m_JpCtrl;
}

void pX_JpCtrlMgr::InitProtocol(int32_t StartReq, int32_t SpinReq, int32_t SettleReq, int32_t StartAck, int32_t SpinAck,
                                int32_t SettleAck, int32_t BroadcastAck) {
  if (m_module.setProtocol)
    m_module.setProtocol({StartReq, SpinReq, SettleReq, StartAck, SpinAck, SettleAck, BroadcastAck});
  log::write(log::Debug, text::format("█ InitProtocol: m_iJpMode is {0}!! █", {m_iJpMode}));
}
