#include "framework/game/jackpot/jp_ctrl_mgr.h"

#include "engine/scene/scene.h"
#include "framework/game/jackpot/jp_board_mgr.h"

REGISTER_COMPONENT(pX_JpCtrlMgr)
REGISTER_COMPONENT(pX_JpNone)

void pX_JpNone::onCreate() {
  if (!s_instance) s_instance = this;
}

pX_JpNone& pX_JpNone::Instance() {
  if (s_instance) return *s_instance;
  const auto found = scene::all<pX_JpNone>();
  if (found.size() > 1) log::write(log::Failure, "[Singleton] There should never be more than 1 singleton: pX_JpNone");
  if (!found.empty()) {
    s_instance = found[0];
  } else {
    Object& own = scene::create("PX_NoneJP");
    own.add<pX_JpNone>().JpBoardMgr = &own.add<pX_JpBoardMgr>();
    s_instance->JpBoardMgr->setEnabled(false);
  }
  return *s_instance;
}

void pX_JpNone::Destroy() {
  if (s_instance) s_instance->object().destroyNow();
}

std::map<int32_t, pX_JpCtrlMgr::Module>& pX_JpCtrlMgr::modules() {
  static std::map<int32_t, Module> all;
  return all;
}

void pX_JpCtrlMgr::add(int32_t mode, Module module) { modules()[mode] = std::move(module); }

pX_JpCtrlMgr& pX_JpCtrlMgr::Instance() {
  if (!m_Instance) m_Instance = scene::one<pX_JpCtrlMgr>();
  if (!m_Instance) m_Instance = scene::create("__JpCtrlMgr__").add<pX_JpCtrlMgr>();
  return *m_Instance;
}

void pX_JpCtrlMgr::JpMode(int32_t mode) {
  m_iJpMode = mode;
  const auto found = modules().find(mode);
  if (found != modules().end()) {
    m_module = found->second;
    m_JpCtrl = m_module.controller();
  } else {
    log::write(log::Debug, text::format("█ Set m_iJpMode is {0}!! █", {mode}));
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
